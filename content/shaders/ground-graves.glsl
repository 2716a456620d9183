#include "ground"

// A cliff that has closed over swords. Here and there an old one still shows: a blade of one stroke of thin ink, which dries towards its point.
const float swords = 67.0, blade = 7.5;

// p: from the guard, along the blade and across it.
float sword(vec2 p) {
    float wide = 0.75 * (1.0 - pow(max(p.x, 0.0) / blade, 4.0)), bent = p.x + 0.12 * p.y * p.y - 0.1;
    float hilt = max(min(1.2 - abs(p.y), 0.17 - 0.08 * abs(p.y) - abs(bent)), min(0.17 - abs(p.y), 1.1 - abs(p.x + 1.2)));
    hilt = max(hilt, 0.1 - abs(length(p + vec2(2.65, 0.0)) - 0.35)) + 0.07 * (noise(p * 3.0) - 0.5);
    return max(pulled(p + vec2(0.0, 0.5 * wide), blade, wide, 1.25), hairs(p + 5.0, 1.2) * sharp(hilt));
}

void main() {
    begin(torn);
    Mark found = markAt(uv.x, swords);
    vec2 p = rotated(vec2(found.x - 17.0, depth - 3.3 - 0.8 * found.other), 0.6 * (found.third - 0.5));
    if (found.other < 0.5) p.x = -p.x;
    finish(max(0.45 * sword(p), rock(vec2(uv.x, depth)) * smoothstep(5.0, 7.0, abs(p.x - 2.0))));
}
