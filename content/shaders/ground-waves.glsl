#include "sunken"

// A court lies on black water. A long swell runs through it, rises, and breaks; smaller ones follow.

// Its crest breaks to the right of the origin. Pulls of the brush follow its back up into the lip.
float wave(float drawn, vec2 p) {
    if (p.y < -0.5 || p.y > 6.0 || abs(p.x) > 15.0) return drawn;
    float back = p.x * p.x / 64.0, front = 3.0 * (1.0 - length(vec2(p.x / 5.6, p.y / 3.0 - 1.0)));
    float top = p.x < 0.0 ? p.y - 3.3 * (1.0 - exp(-back)) - 0.8 * back : front;
    float hollow = 2.0 * (length((p - vec2(2.0, 3.1)) / vec2(3.1, 2.0)) - 1.0), thick = max(top + hollow, 0.01);
    float pulls = 3.6 * pow(clamp(top / thick, 0.0, 1.0), 0.8) + 0.5 * noise(vec2(0.2 * p.x, seed));
    float number = floor(pulls), part = pulls - number, parted = (0.5 - abs(part - 0.5)) * thick / 4.0 - 0.04 + 0.3 * smoothstep(2.2, 0.8, thick);
    drawn = over(drawn, min(min(top, hollow), parted), 1.0 - 1.6 * part, 1.4 - 0.15 * number + 0.06 * min(p.x, 0.0), vec2(p.x, 0.6 * pulls));
    for (float i = 0.0; i < 4.0; i++) { // foam, like claws
        vec2 from = vec2(5.5 * sin(1.3 - 0.33 * i), 3.0 - 2.9 * cos(1.3 - 0.33 * i));
        drawn = flick(drawn, p, from - vec2(0.5, 0.2), from + vec2(0.5, 1.8 - 0.25 * i), -0.4, 0.42 - 0.05 * i);
    }
    return drawn;
}

void main() {
    begin(laid);
    Mark sea = markAt(below.x, 46.0);
    vec2 p = vec2(fromMiddle(sea), depth - 0.8);
    float drawn = 0.0, great = floor(3.0 * fract(sea.own * 31.0));
    for (float i = 0.0; i < 3.0; i++) {
        float own = fract(sea.third * 17.0 + 0.39 * i), size = i == great ? 0.85 + 0.2 * own : 0.25 + 0.4 * own;
        drawn = wave(drawn, (p - vec2(7.5 * i - 5.5 + 2.0 * own, 3.2 - 3.2 * size)) / size / vec2(0.8 + 0.4 * sea.third, 1.0));
    }
    sink(drawn);
}
