#include "ground"

// The terrace of a palace: petals below the coping, panels with clouds, the sea or a flower, petals again, and the base. Where the brush ran dry
// only edges are left.
const float panel = 6.3;

float petals(float x, float down, float high, float clump) {
    float petal = (fract(x / 1.1) - 0.5) * 1.1, edge = high * sqrt(max(1.0 - pow(abs(petal) / 0.55, 2.6), 0.0)) - down;
    float press = 0.2 + 0.7 * noise(vec2(x * 0.7, down));
    float shade = 0.7 * smoothstep(0.55, 0.0, edge) * smoothstep(-0.4, 0.5, petal) + 1.1 * smoothstep(0.0, -0.05, edge); // dark between them
    return clump * shade + 1.3 * joint(abs(edge), press * (0.4 + 0.6 * clump)) + 0.9 * joint(abs(petal), clump * press * step(0.15, edge));
}

// Three curls, never the same. Ink of their lines, and where they are.
vec2 cloudIn(float number, vec2 p, float press) {
    float own = hash(vec2(number, seed));
    vec2 drawn = vec2(0.0);
    for (float side = -1.0; side < 2.0; side++) {
        vec2 curl = p - vec2(side * (1.2 + 0.4 * own) + 0.5 * (own - 0.5), 0.25 * (hash(vec2(number, side)) - 0.5));
        float radius = length(curl * vec2(0.85, 1.0)) / (0.45 + 0.3 * hash(vec2(number + side * 3.0, 2.0)));
        float turn = atan(curl.y, own > 0.5 ? curl.x : -curl.x) / 6.2832;
        float line = smoothstep(0.3, 0.46, abs(fract(radius * 1.6 - turn) - 0.5)) * smoothstep(1.05, 0.85, radius)
            * smoothstep(0.2, 0.5, press + 0.3 * hairs());
        drawn = max(drawn, vec2(line, smoothstep(1.05, 1.02, radius)));
    }
    return drawn;
}

// Waves in rows, each before the one above it.
vec2 seaIn(vec2 p, float press) {
    const vec2 apart = vec2(0.96, 0.3);
    float row = floor(p.y / apart.y), away = 1.0;
    for (float i = 1.0; i >= 0.0 && away > 0.48; i--) {
        float x = (fract(p.x / apart.x + 0.5 * mod(row + i, 2.0)) - 0.5) * apart.x;
        away = length(vec2(x, apart.y * (row + 1.0 + i) - p.y));
    }
    return vec2(joint(abs(fract(away * 6.2) - 0.5) / 6.2, 0.3 + 0.4 * press), 0.7);
}

// A flower, seen from above, between two leaves.
vec2 flowerIn(vec2 p, float press) {
    float away = length(p), turn = atan(p.y, p.x), petals = 0.44 + 0.28 * sqrt(abs(cos(turn * 4.0))) - away;
    float leaf = 0.3 * (1.0 - pow(abs(abs(p.x) - 1.55) / 0.8, 2.0)) - abs(p.y + 0.12 * sin(p.x * 4.0)), line = 0.3 + 0.5 * press;
    float drawn = joint(abs(petals), line) + joint(abs(away - 0.24), line)
        + joint(abs(fract(turn * 1.2732) - 0.5) * away, 0.3 * step(0.0, petals) * step(0.24, away)) + joint(abs(leaf), line)
        + joint(abs(p.y + 0.12 * sin(p.x * 4.0)), 0.4 * step(0.0, leaf));
    return vec2(drawn, step(0.0, max(petals, leaf)));
}

float panels(vec2 p, float press, float clump) {
    float number = floor(p.x / panel);
    vec2 inner = vec2((fract(p.x / panel) - 0.5) * panel, p.y - 2.92);
    float frame = min(panel / 2.0 - 0.5 - abs(inner.x), 0.85 - abs(inner.y));
    float ink = 0.05 + (0.9 * exp(-(p.y - 1.75) * 2.4) + 0.2) * hairs() * (0.4 + clump);
    if (frame < 0.0) return ink + 1.2 * joint(panel / 2.0 - abs(inner.x), 0.3 + 0.5 * press);
    float kind = mod(number * 2.0 + floor(seed), 5.0); // neighbours never alike
    vec2 drawn = kind < 1.5 ? cloudIn(number, inner, press) : kind < 2.5 ? seaIn(inner, press) : kind < 3.5 ? flowerIn(inner, press) : vec2(0.0);
    drawn.x += 0.8 * strokes(p + 30.0, vec2(0.5, 0.03), 0.9, 0.5) * step(3.5, kind);                       // nothing is left of this one
    return 0.15 + 0.75 * clump * wash(0.6) * (1.0 - drawn.y) + (0.6 + 0.8 * clump) * drawn.x + 1.5 * joint(frame, 0.25 + 0.6 * press);
}

float terrace(vec2 p, float clump) {
    float press = 0.3 + 0.7 * noise(vec2(p.x * 0.3, floor(depth)));
    if (p.y < 0.65) return 0.04 + 0.3 * hairs() * smoothstep(0.2, 0.6, p.y) + 1.6 * joint(0.65 - p.y, press);
    if (p.y < 1.45) return petals(p.x, p.y - 0.65, 0.72, clump);
    if (p.y < 1.75) return 0.05 + 1.1 * joint(1.75 - p.y, press) + 0.35 * hairs() * clump;
    if (p.y < 4.1) return panels(p, press, clump);
    if (p.y < 4.9) return petals(p.x + 0.45, 4.9 - p.y, 0.7, clump);
    Fold slab = foldAt(p.x, 5.0);
    return 0.1 + 0.6 * slab.own * hairs() * clump + 1.2 * joint(p.y - 4.9, press) + joint(border(slab), 0.6 * press);
}

void main() {
    begin(laid);
    finish(terrace(byHand(vec2(uv.x, depth)), 0.55 + 0.45 * clumps(13.0)));
}
