#include "sunken"

// Below a palace sleeps a dragon. He is one pull of a loaded brush; his head is seldom seen.
const float neck = 46.0; // so far from the tip of his tail

// So far below the floor his body lies.
float spine(float x) { return 2.2 + (0.8 + 1.5 * sin(0.21 * x + 1.0)) * smoothstep(neck + 6.0, neck - 14.0, x); }

float body(vec2 p, float own, bool asleep) {
    float part = clamp(p.x / neck, 0.0, 1.0), slope = (spine(p.x + 0.2) - spine(p.x - 0.2)) / 0.4;
    float away = (p.y - spine(p.x)) / sqrt(1.0 + slope * slope), thick = 1.8 * sqrt(part) * (1.0 - 0.4 * part) * (0.6 + 0.7 * noise(vec2(p.x * 0.13, own * 30.0)));
    float load = 1.4 - (asleep ? 1.4 * smoothstep(neck - 25.0, neck - 3.0, p.x) : 0.0), ends = min(p.x, neck + 0.5 - p.x);
    float high = -away - 0.6 * thick, lock = p.x + 2.6 * high, reach = 2.6 * part * noise(vec2(0.9 * lock, 4.0)); // his mane leans back
    float drawn = pulled(min(min(reach - high, high + thick), ends), load - 0.2 - 0.8 * high / max(reach, 0.01), vec2(high, 0.5 * lock));
    return over(drawn, min(thick - abs(away), ends), load - 0.9 * smoothstep(-0.3, 1.0, away / max(thick, 0.01)), vec2(p.x, 1.3 * away));
}

float skull(float drawn, vec2 p) {
    float brow = p.x - 2.2, nose = p.x - 7.6, lip = p.x - 5.4, round = sqrt(clamp(9.0 - p.x, 0.0, 1.0));
    float high = 0.65 + 0.8 * exp(-0.5 * brow * brow) + 0.55 * exp(-1.1 * nose * nose), low = 0.75 - 0.5 * exp(-0.4 * lip * lip);
    drawn = over(drawn, min(p.y + high * round, low * round - p.y), 1.3 - 0.06 * p.x, vec2(p.x, 1.5 * p.y));
    return drawn * (1.0 - sharp(0.2 - length(rotated(p - vec2(3.3, -0.4), 0.3) * vec2(0.35, 1.1))));
}

float head(float drawn, vec2 p) {
    drawn = flick(drawn, p, vec2(1.6, -0.9), vec2(-6.5, -1.7), 0.5, 0.3);
    drawn = flick(drawn, p, vec2(0.2, 0.6), vec2(7.4, 1.7), 0.7, 0.5);
    drawn = flick(drawn, p, vec2(7.2, 0.3), vec2(7.0, 1.6), 0.1, 0.2);
    if (p.x > 0.0) drawn = skull(drawn, p);
    drawn = flick(drawn, p, vec2(1.6, 0.9), vec2(-4.2, 2.9), -0.6, 0.45);
    drawn = flick(drawn, p, vec2(1.9, 0.4), vec2(-5.5, 1.3), -0.6, 0.5);
    drawn = flick(drawn, p, vec2(1.7, -0.2), vec2(-4.5, -0.2), -0.5, 0.45);
    drawn = flick(drawn, p, vec2(4.6, -0.7), vec2(-0.6, -1.9), 0.4, 0.3);
    return flick(drawn, p, vec2(8.0, 0.2), vec2(12.5, 2.0), -1.2, 0.14);
}

void main() {
    begin(laid);
    Mark dragon = markAt(below.x, 78.0);
    vec2 p = vec2(dragon.other < 0.5 ? dragon.x : neck + 12.0 - dragon.x, depth);
    bool asleep = dragon.third < 0.6;
    float drawn = body(p, dragon.own, asleep);
    if (!asleep && p.x > neck - 9.0) drawn = head(drawn, p - vec2(neck, spine(neck)));
    sink(drawn);
}
