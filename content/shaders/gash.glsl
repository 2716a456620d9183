// A gash on a giant, over the part that it lies on: a slit of bare paper with frayed borders, and ink along its lower one. The deepest run down.
// tint: where its middle is, and half its length. fill: its way, how far it is open, what makes it unlike others, how far it has run.

// One pull of a blade, pressed down soon and drawn out to a point: how bare a place is, and how dark.
vec2 cut(vec2 p, float own, float pixel) {
    float to = 0.5 + 0.5 * p.x, wide = 0.25 * fill.y * to * (1.0 - to) * sqrt(1.0 - to), side = sign(p.y);
    float torn = noise(vec2(5.0 * p.x + 60.0 * own, 5.0 * side));
    float lip = (0.4 + 2.4 * torn) * wide * (0.8 + 0.4 * noise(vec2(11.0 * p.x, 90.0 * own))); // a brush has laid it on: it has no teeth
    torn += 0.7 * torn * (noise(vec2(23.0 * p.x - 60.0 * p.y, 5.0 * side + 90.0 * own)) - 0.5);
    float thread = noise(vec2(2.5 * p.x + 90.0 * own, 2.5 * p.y / max(wide, 0.001) + 9.0)); // some still hold it together
    float bare = (0.35 + 1.2 * torn) * wide - abs(p.y);
    return clamp(vec2(min(bare, 0.1 * (0.74 - thread)), bare + step(side, 0.0) * lip) / pixel + 0.5, 0.0, 1.0);
}

void main() {
    vec4 found = texture(picture, vec3(uv, page)), around = textureLod(picture, vec3(uv, page), 5.0);
    float size = tint.z, own = fill.z, pixel = fwidth(place.x) / size;
    vec2 from = (place - tint.xy) / size, way = vec2(cos(6.2832 * fill.x), sin(6.2832 * fill.x)), aside = vec2(-way.y, way.x);
    aside *= sign(aside.y + 0.001); // up, wherever it goes
    vec2 p = vec2(dot(from, way), dot(from, aside));
    p.y += 0.12 * p.x * p.x;

    float run = 0.0;
    for (int i = 0; i < 2 && fill.w > 0.0; i++) { // straight down, whichever way it goes
        float other = fract(7.0 * own + 0.38 * float(i)), along = 0.5 * float(i) - 0.5 + 0.2 * other;
        vec2 begin = way * along - aside * 0.12 * along * along;
        float down = (begin.y - from.y) / (fill.w * (0.4 + 0.6 * other * other)), bead = max(1.0 - 60.0 * (down - 0.92) * (down - 0.92), 0.0);
        float thick = 0.012 + 0.05 * max(1.0 - 4.0 * down, 0.0) + 0.016 * bead;
        run = max(run, clamp((thick - abs(from.x - begin.x)) / pixel + 0.5, 0.0, 1.0) * step(0.0, down) * step(down, 1.0));
    }
    vec2 open = abs(p.x) < 1.0 ? cut(p, own, pixel) : vec2(0);

    float pale = smoothstep(0.15, 0.25, around.g / max(around.a, 0.01)); // what is black has no darker border
    colour = vec4(ink, 1) * max(open.y, run) * pale;
    colour = mix(colour, vec4(mix(paper, ink, 0.12 * fill.w), 1), open.x) * found.a * seen();
}
