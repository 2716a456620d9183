#include "ground"

// The stone of a quarry. Blocks as high as a house were hewn from it and left great steps, whose faces fade into the dark.
float steps(vec2 p, float number) {
    float drawn = 0.0, left = 0.0;
    for (float i = 0.0; i < 4.0; i++) {
        float own = hash(vec2(i, number)), wide = 5.5 + 4.0 * own, top = 1.1 * i - 0.7 + 0.12 * jagged(0.9 * p.x, own), down = p.y - top;
        float inside = min(min(p.x - left - 0.15 * jagged(1.5 * p.y, own), left + wide - 0.14 - p.x), down), part = (p.x - left) / wide;
        float face = pulled(inside, 1.25 - 0.85 * part - 0.04 * down, vec2(down - 0.5 * p.x, 0.6 * p.x + 0.35 * down + 9.0 * own));
        drawn = max(drawn, face * smoothstep(5.5, 0.0, down) * (1.0 - 0.15 * i));
        left += wide;
    }
    return drawn;
}

void main() {
    begin(laid);
    Mark pit = markAt(below.x, 50.0);
    float x = pit.x - 10.0;
    finish(farAway, steps(vec2(x, plumb(depth, below.x, below.x - x)), pit.number));
}
