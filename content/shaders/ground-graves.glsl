#include "ground"

// A cliff that has closed over swords: each lies in it as it fell, and some are hardly more than a stain.
float withSword(float ink, vec2 p, float own) {
    float blade = min(0.1 * smoothstep(-1.75, -1.3, p.x) + 0.015 * p.x - abs(p.y), min(p.x + 1.75, 0.55 - p.x));
    float guard = min(0.2 - abs(p.y), 0.06 + 0.12 * abs(p.y) - abs(p.x - 0.6 - 0.25 * abs(p.y)));
    float grip = min(0.05 - abs(p.y), min(p.x - 0.6, 1.12 - p.x)), ring = 0.035 - abs(length(p - vec2(1.22, 0.0)) - 0.1);
    float border = max(max(blade, guard), max(grip, ring)), wear = noise(vec2(p.x * 1.3 + own * 20.0, p.y * 30.0));
    float steel = blade >= max(guard, grip) ? 0.08 + 0.7 * step(0.0, p.y) * (0.4 + 0.6 * wear) : 1.2;
    float left = smoothstep(0.2, 0.5, wear + 0.5 * own - 0.15) * (0.45 + 0.55 * own) * smoothstep(0.3, 0.9, depth);
    return mix(ink, steel + 1.1 * joint(border, 0.5 + 0.3 * wear), smoothstep(-0.01, 0.02, border) * left);
}

void main() {
    begin(torn);
    float ink = rock(depth);
    for (float i = 0.0; i < 3.0; i++) {
        float scale = 1.0 - 0.14 * i;
        vec2 grid = vec2(5.6, 4.7) * scale, bed = place / grid + i * vec2(0.53, 0.37);
        bed.x += 0.31 * floor(bed.y);
        float own = hash(floor(bed) + seed + i * 9.0), other = hash(floor(bed) + 3.1 + i);
        if (own < 0.25) continue;
        vec2 p = (fract(bed) - 0.5 + 0.1 * (vec2(other, own) - 0.5)) * grid;
        ink = withSword(ink, rotated(p, 1.5708 + 2.3 * (other - 0.5) * other) / (scale * (0.5 + 0.55 * own)), own); // the point down
    }
    finish(ink, 0.0);
}
