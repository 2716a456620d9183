// A gash in a giant, drawn over the part on which it lies: a slit of bare paper with frayed edges, and ink along the lower one. Ink runs down from
// deep ones.
// tint: x and y of its middle, and half its length, in world units. fill, all from 0 to 1: its angle as a fraction of a full turn, how far it is
// open, a random seed, and how far ink has run down.

// Returns the bare paper of the slit and its dark edge, each from 0 to 1. It soon reaches its full width and gets thinner towards its end. p:
// position along the gash from -1 to 1, and across it in the same unit; pixel: size of a pixel in that unit.
vec2 cut(vec2 p, float own, float pixel) {
    float to = 0.5 + 0.5 * p.x, wide = 0.25 * fill.y * to * (1.0 - to) * sqrt(1.0 - to), side = sign(p.y);
    float torn = noise(vec2(5.0 * p.x + 60.0 * own, 5.0 * side));
    float lip = (0.4 + 2.4 * torn) * wide * (0.8 + 0.4 * noise(vec2(11.0 * p.x, 90.0 * own))); // no teeth, because it is painted with a brush
    torn += 0.7 * torn * (noise(vec2(23.0 * p.x - 60.0 * p.y, 5.0 * side + 90.0 * own)) - 0.5);
    float thread = noise(vec2(2.5 * p.x + 90.0 * own, 2.5 * p.y / max(wide, 0.001) + 9.0)); // a few threads still bridge the slit
    float bare = (0.35 + 1.2 * torn) * wide - abs(p.y);
    return clamp(vec2(min(bare, 0.1 * (0.74 - thread)), bare + step(side, 0.0) * lip) / pixel + 0.5, 0.0, 1.0);
}

void main() {
    vec4 found = texture(picture, vec3(uv, page)), around = textureLod(picture, vec3(uv, page), 5.0);
    float size = tint.z, own = fill.z, pixel = fwidth(place.x) / size;
    vec2 from = (place - tint.xy) / size, direction = vec2(cos(6.2832 * fill.x), sin(6.2832 * fill.x)), aside = vec2(-direction.y, direction.x);
    aside *= sign(aside.y + 0.001); // points upwards, whatever the direction of the gash
    vec2 p = vec2(dot(from, direction), dot(from, aside));
    p.y += 0.12 * p.x * p.x;

    float run = 0.0;
    for (int i = 0; i < 2 && fill.w > 0.0; i++) { // ink runs straight down, whatever the direction of the gash
        float other = fract(7.0 * own + 0.38 * float(i)), along = 0.5 * float(i) - 0.5 + 0.2 * other;
        vec2 begin = direction * along - aside * 0.12 * along * along;
        float down = (begin.y - from.y) / (fill.w * (0.4 + 0.6 * other * other)), bead = max(1.0 - 60.0 * (down - 0.92) * (down - 0.92), 0.0);
        float thick = 0.012 + 0.05 * max(1.0 - 4.0 * down, 0.0) + 0.016 * bead;
        run = max(run, clamp((thick - abs(from.x - begin.x)) / pixel + 0.5, 0.0, 1.0) * step(0.0, down) * step(down, 1.0));
    }
    vec2 open = abs(p.x) < 1.0 ? cut(p, own, pixel) : vec2(0);

    float pale = smoothstep(0.15, 0.25, around.g / max(around.a, 0.01)); // black parts have no darker edge
    colour = vec4(ink, 1) * max(open.y, run) * pale;
    colour = mix(colour, vec4(mix(paper, ink, 0.12 * fill.w), 1), open.x) * found.a * seen();
}
