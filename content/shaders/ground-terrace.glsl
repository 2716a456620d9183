#include "ground"

// The terrace of a palace: petals below the coping, panels, some with clouds, the sea or a flower, and the base.
const float panel = 6.3;

// Some have broken off, and whole runs are lost in the shade of the coping: those end with a broken one.
bool lost(float number) { return mod(number, 23.0) > 5.0 + 9.0 * hash(vec2(floor(number / 23.0), seed)); }

float petals(float x, float down, float high) {
    x += 0.9 * noise(vec2(x * 0.45, seed)); // no two of one width
    float number = floor(x / 1.3), own = hash(vec2(number, seed)), petal = (fract(x / 1.3) - 0.5) * 1.3;
    if (lost(number)) return wash(0.9);
    if (lost(number - 1.0) || lost(number + 1.0) || own < 0.07) high *= 0.3 + 0.3 * jagged(x * 2.7, own);
    float edge = high * (0.85 + 0.15 * own) * sqrt(max(1.0 - pow(abs(petal) / 0.65, 2.6), 0.0)) - down, press = noise(vec2(x * 0.9, 2.0 * down));
    float tile = 0.35 * sharp(0.25 + 0.3 * petal - edge);
    return mix(wash(0.9), tile, sharp(edge)) + 1.3 * joint(abs(edge), 0.15 + 0.75 * press);
}

// Three curls, never the same. Ink of their lines, and where they are.
vec2 cloudIn(float number, vec2 p, float press) {
    float own = hash(vec2(number, seed));
    vec2 drawn = vec2(0.0);
    for (float side = -1.0; side < 2.0; side++) {
        vec2 curl = p - vec2(side * (1.2 + 0.4 * own) + 0.5 * (own - 0.5), 0.25 * (hash(vec2(number, side)) - 0.5));
        float radius = length(curl * vec2(0.85, 1.0)) / (0.6 + 0.2 * hash(vec2(number + side * 3.0, 2.0)));
        float turn = atan(curl.y, own > 0.5 ? curl.x : -curl.x) / 6.2832;
        float line = smoothstep(0.3, 0.46, abs(fract(radius * 1.6 - turn) - 0.5)) * smoothstep(1.05, 0.85, radius)
            * smoothstep(0.2, 0.5, press + 0.3 * wet());
        drawn = max(drawn, vec2(line, smoothstep(1.05, 1.02, radius)));
    }
    return drawn;
}

// Waves in rows, each before the one above it.
vec2 seaIn(vec2 p, float press) {
    const vec2 apart = vec2(1.4, 0.44);
    float row = floor(p.y / apart.y), away = 1.0;
    for (float i = 1.0; i >= 0.0 && away > 0.7; i--) {
        float x = (fract(p.x / apart.x + 0.5 * mod(row + i, 2.0)) - 0.5) * apart.x;
        away = length(vec2(x, apart.y * (row + 1.0 + i) - p.y));
    }
    return vec2(joint(abs(fract(away * 4.3) - 0.5) / 4.3, 0.2 + 0.6 * press), 0.7);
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

// Most hold bare stone. What was carved is there as a whole, however little is drawn around it.
float panels(vec2 p) {
    float along = p.x + 3.5 * noise(vec2(p.x * 0.11, seed)), number = floor(along / panel), kind = mod(number * 3.0 + floor(seed), 7.0);
    vec2 inner = vec2((fract(along / panel) - 0.5) * panel, p.y - 2.92);
    float press = noise(p * vec2(0.8, 1.5) + seed), frame = min(panel / 2.0 - 0.5 - abs(inner.x), 0.85 - abs(inner.y)) + 0.05 * noise(p * 1.3);
    if (frame < -0.2) return wash(0.1);
    pressed = 1.0;
    if (kind < 2.5 && frame > -0.08) clear = ofThings;
    if (kind > 2.5) return washes(0.1, 0.5, frame) + joint(abs(frame), 1.2 * noise(p * vec2(0.3, 0.6)));
    press = 0.5 + 0.5 * press;
    float around = 1.4 * joint(abs(frame), 0.2 + 0.6 * press);
    vec2 drawn = kind < 0.5 ? cloudIn(number, inner, press) : kind < 1.5 ? seaIn(inner, press) : flowerIn(inner, press);
    float field = 0.85 + 0.15 * wet() - 0.75 * min(drawn.x, 1.0); // what stands out was left pale
    return mix(wash(0.1), field, sharp(frame)) + around;
}

float terrace(vec2 p) {
    pressed = 1.0; // its mouldings run on
    float press = 0.4 + 0.4 * noise(vec2(p.x * 0.3, floor(depth)));
    float lines = 1.3 * joint(min(min(abs(p.y - 0.65), abs(p.y - 1.5)), min(abs(p.y - 1.75), abs(p.y - 4.1))), press);
    if (p.y < 0.65) return wash(0.1) + lines;
    if (p.y < 1.5) return petals(p.x, p.y - 0.65, 0.72) + lines;
    if (p.y < 1.75) return wash(0.1) + lines;
    if (p.y < 4.1) return panels(p) + lines;
    return wash(0.6) + lines + joint(border(foldAt(p.x, 7.0)), 0.6 * press);
}

void main() {
    begin(laid);
    finish(terrace(byHand(vec2(uv.x, depth))));
}
