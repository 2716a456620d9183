// A gash on a giant, over the part that it lies on: bare paper, with lips of ink where he is pale. The deepest run down, and turn grey.
// tint: where its middle is, and half its length. fill: its way, how far it is open, what makes it unlike others, how far it has run.

// One pull of a blade, pressed down soon and drawn out to a point. Below it frays. The second number has its lips, too.
vec2 cut(vec2 p, float own, float pixel) {
    float to = 0.5 + 0.5 * p.x, wide = 0.34 * fill.y * to * (1.0 - to) * sqrt(1.0 - to);
    wide *= 0.75 + 0.5 * noise(5.0 * p.x + 60.0 * own, 5.0 * sign(p.y));
    float across = -p.y / max(wide, 0.001), hair = noise(vec2(1.6 * p.x + 90.0 * own, 3.0 * across));
    float dry = 1.1 - smoothstep(-0.6, 1.0, across) * (0.3 + 0.9 * to) - 0.75 * hair, inside = (wide - abs(p.y)) / pixel + 0.5;
    return clamp(vec2(inside, inside + 0.04 / pixel), 0.0, 1.0) * vec2(clamp(0.1 * dry / pixel + 0.5, 0.0, 1.0), 1);
}

void main() {
    vec4 found = texture(picture, vec3(uv, page)), around = textureLod(picture, vec3(uv, page), 5.0);
    float size = tint.z, own = fill.z, pixel = fwidth(place.x) / size;
    vec2 from = (place - tint.xy) / size, way = vec2(cos(6.2832 * fill.x), sin(6.2832 * fill.x)), aside = vec2(-way.y, way.x);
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

    float pale = smoothstep(0.25, 0.35, around.g / max(around.a, 0.01));
    colour = vec4(ink, 1) * max(open.y, run) * pale;
    colour = mix(colour, vec4(mix(paper, ink, 0.25 + 0.3 * fill.w), 1), max(open.x, run * (1.0 - pale))) * found.a * seen();
}
