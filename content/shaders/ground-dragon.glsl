#include "sunken"

// Below a palace sleeps a dragon. He is one pull of a loaded brush.
const float neck = 35.0; // so far from the tip of his tail
const float every = 50.0; // from one to the next

// So far below the floor his body lies.
float spine(float x) { return 2.2 + (0.8 + 1.5 * sin(0.26 * x + 1.6 + 0.7 * sin(0.1 * x))) * smoothstep(neck + 6.0, neck - 14.0, x); }

// Ink between his scales. The brush pressed on some, and left others out.
float scales(vec2 p) {
    vec2 q = p / vec2(1.7, 0.7);
    float row = floor(q.y), around = length(vec2(fract(q.x + 0.5 * row) - 0.5, 0.6 * fract(q.y))), press = noise(vec2(0.22 * p.x, row + seed));
    return sharp(0.16 * press - 0.05 - abs(1.7 * around - 0.8));
}

float body(vec2 p, float own) {
    float part = clamp(p.x / neck, 0.0, 1.0), slope = (spine(p.x + 0.2) - spine(p.x - 0.2)) / 0.4;
    float away = (p.y - spine(p.x)) / sqrt(1.0 + slope * slope), ends = min(p.x, neck + 0.5 - p.x);
    float thick = 1.8 * sqrt(part) * (1.0 - 0.4 * part) * (0.45 + noise(vec2(p.x * 0.13, own * 30.0)));
    float belly = smoothstep(-0.3, 1.0, away / max(thick, 0.01));
    float high = -away - 0.6 * thick, lock = p.x + 3.2 * high, reach = part * (0.4 + 2.4 * noise(vec2(0.8 * lock, 4.0))); // his mane leans back
    float mane = over(0.0, min(min(reach - high, high + thick), ends), 0.0, 1.3 - 0.8 * high / max(reach, 0.01), vec2(high, 0.5 * lock));
    float drawn = over(mane, min(thick - abs(away), ends), -away / max(thick, 0.01), 1.4 - 0.5 * belly, vec2(p.x, 1.3 * away));
    return abs(away) < thick ? drawn * (1.0 - 0.7 * (1.0 - belly) * scales(vec2(p.x, away))) : drawn;
}

float skull(float drawn, vec2 p) {
    float brow = p.x - 2.2, nose = p.x - 7.6, lip = p.x - 5.4, round = sqrt(clamp(9.0 - p.x, 0.0, 1.0));
    float high = 0.65 + 0.8 * exp(-0.5 * brow * brow) + 0.55 * exp(-1.1 * nose * nose), low = 0.75 - 0.5 * exp(-0.4 * lip * lip);
    drawn = over(drawn, min(p.y + high * round, low * round - p.y), 0.3 - 0.9 * p.y, 1.3 - 0.06 * p.x, vec2(p.x, 1.5 * p.y));
    return drawn * (1.0 - sharp(0.2 - length(rotated(p - vec2(3.3, -0.4), 0.3) * vec2(0.35, 1.1))));
}

float head(float drawn, vec2 p) {
    drawn = flick(drawn, p, vec2(1.6, -0.9), vec2(-6.5, -1.7), 0.5, 0.3); // horn
    drawn = flick(drawn, p, vec2(0.2, 0.6), vec2(7.4, 1.7), 0.7, 0.5); // jaw
    drawn = flick(drawn, p, vec2(7.2, 0.3), vec2(7.0, 1.6), 0.1, 0.2); // fang
    drawn = mix(drawn, skull(drawn, p), step(0.0, p.x));
    drawn = flick(drawn, p, vec2(1.6, 0.9), vec2(-4.2, 2.9), -0.6, 0.45); // mane
    drawn = flick(drawn, p, vec2(1.9, 0.4), vec2(-5.5, 1.3), -0.6, 0.5);
    drawn = flick(drawn, p, vec2(1.7, -0.2), vec2(-4.5, -0.2), -0.5, 0.45);
    drawn = flick(drawn, p, vec2(4.6, -0.7), vec2(-0.6, -1.9), 0.4, 0.3); // brow
    return flick(drawn, p, vec2(8.0, 0.2), vec2(12.5, 2.0), -1.2, 0.14); // whisker
}

void main() {
    begin(laid);
    float x = below.x + 20.0 * seed, own = hash(vec2(floor(x / every), seed));
    x = mod(x, every);
    vec2 p = vec2(own < 0.5 ? x : every - x, depth);
    float drawn = body(p, own);
    sink(p.x > neck - 9.0 ? head(drawn, p - vec2(neck, spine(neck))) : drawn);
}
