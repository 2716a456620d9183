#include "ground"

// Black stone, and what it was laid on: here and there the brush went round the skulls of those who were larger than we are.

// p: from between the eyes, in half widths of the crown. Less than nothing: beside it.
float skull(vec2 p, float own) {
    p += 0.05 * (vec2(noise(p * 2.3 + own * 40.0), noise(p * 2.9 + own * 20.0)) - 0.5);
    float x = abs(p.x + 0.12 * own), crown = 1.0 - length(vec2(p.x, p.y + 0.35) / vec2(1.0, 0.97));
    float cheek = min(0.86 - x - 0.9 * max(p.y - 0.42, 0.0) - 0.35 * max(0.42 - p.y, 0.0), min(0.95 - p.y, p.y + 0.3));
    float inside = max(max(crown, cheek), min(0.5 - x - 0.1 * p.y, min(1.12 - p.y, p.y)));
    if (inside < 0.0) return -1.0;
    vec2 eye = rotated(vec2(x - 0.43, p.y - 0.16), 0.35) / vec2(0.3, 0.22);
    float pit = 1.0 - pow(pow(abs(eye.x), 2.4) + pow(abs(eye.y), 2.4), 0.42), nose = 2.0 * min(0.4 * (p.y - 0.4) - abs(x - 0.06), 0.74 - p.y);
    float holes = sharp(0.4 * max(pit, nose)) * hairs(vec2(3.0 * p.y, p.x + own), 1.45 - 0.7 * p.y);
    float teeth = joint(0.6 * abs(fract(5.0 * x + 0.5) - 0.5), 0.75 * step(0.86, p.y) * own);
    float side = p.x < 0.0 ? 0.13 : 0.045; // no light falls on the left one
    return max(max(holes, teeth), edged(vec2(p.y + 1.6, inside), 3.6, side * (0.5 + noise(p * 1.7 + own)), 1.2));
}

void main() {
    begin(laid);
    floorInk = 0.35 + 1.2 * floorInk;
    Mark one = markAt(uv.x, 61.0);
    vec2 p = vec2(one.x - 15.0, depth - 3.3);
    float found = skull(rotated(p, 0.6 * (one.own - 0.5)) / 1.9, one.own);
    if (found < 0.0) found = skull(rotated(p - vec2(3.1, 0.9), 0.9) / 1.4, one.other);
    if (found >= 0.0) hides = 0.9;
    finish(found >= 0.0 ? 0.75 * found : blocks(vec2(uv.x, depth)));
}
