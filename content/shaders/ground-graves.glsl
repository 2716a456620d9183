#include "ground"

// A cliff that has closed over swords: each lies in it as it fell, and some are hardly more than a stain.
// p.x runs from the point to the pommel. No two were forged alike, and many have lost their points.
float withSword(float ink, vec2 p, float own, float other) {
    float tip = -1.9 + 1.3 * step(0.6, fract(own * 7.0)) * other, broad = 0.06 + 0.09 * other, guarded = 0.12 + 0.2 * fract(other * 5.0);
    float blade = min(broad * smoothstep(tip, tip + (tip < -1.85 ? 0.45 : 0.01), p.x) - abs(p.y + 0.08 * other * p.x),
        min(p.x - tip - 0.2 * noise(vec2(p.y * 12.0, own * 9.0)), 0.55 - p.x));
    float guard = min(guarded - abs(p.y), 0.06 + 0.12 * abs(p.y) - abs(p.x - 0.6 - (other - 0.5) * abs(p.y)));
    float grip = min(0.05 - abs(p.y), min(p.x - 0.6, 1.12 - p.x));
    float pommel = own > 0.6 ? 0.035 - abs(length(p - vec2(1.22, 0.0)) - 0.1) : 0.09 - length(p - vec2(1.15, 0.0));
    float border = max(max(blade, guard), max(grip, pommel)), wear = noise(vec2(p.x * 1.3 + own * 20.0, p.y * 30.0));
    float steel = blade >= max(guard, grip) ? 0.08 + 0.7 * step(0.0, p.y) * (0.4 + 0.6 * wear) : 1.2;
    float soil = noise(vec2(1.2 * p.x + 0.8 * p.y + own * 70.0, other * 9.0)); // lies over parts of it
    float left = smoothstep(0.2, 0.5, wear + 0.5 * own - 0.15) * (0.35 + 0.35 * own) * (0.25 + 0.75 * smoothstep(0.2, 0.5, soil));
    left *= smoothstep(0.3, 0.9, depth);
    return mix(ink, steel + 1.1 * joint(border, 0.3 + 0.6 * soil * wear), smoothstep(-0.01, 0.02, border) * left);
}

void main() {
    begin(torn);
    washed = 0.6;
    float ink = rock(depth);
    for (float i = 0.0; i < 2.0; i++) {
        float scale = 1.45 - 0.42 * i; // the large ones are few and lie deepest in the rock
        // the first row lies where it is seen
        vec2 grid = vec2(5.2, 4.7) * scale, bed = vec2(place.x, place.y - level + 3.4) / grid + vec2(0.53 * i, 0.5 + 0.37 * i);
        bed.x += 0.31 * floor(bed.y);
        float own = hash(floor(bed) + seed + i * 9.0), other = hash(floor(bed) + 3.1 + i), crowd = noise(floor(bed) * 0.6 + 5.0 * i);
        if (own < 0.68 - 0.75 * crowd || toHeart((floor(bed.x) + 0.5 - 0.53 * i) * grid.x) < 8.0) continue; // nor does one lie across a sight
        vec2 p = (fract(bed) - 0.5 + 0.14 * (vec2(other, own) - 0.5)) * grid;
        ink = withSword(ink, rotated(p, 1.5708 + 2.3 * (fract(own * 13.0) - 0.5)) / (scale * (0.55 + 0.5 * own)), own, other); // the point down
    }
    finish(ink, 0.0);
}
