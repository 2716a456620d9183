#include "sunken"

// A court lies on black water. A wave runs through it: its crests lie over each other, each one long pull of the brush.
float crest(float drawn, vec2 p) {
    float back = p.x / 11.0, fallen = length(vec2(p.x / 6.5, p.y / 3.1 - 1.0));
    float under = p.x < 0.0 ? p.y - 6.5 * (1.0 - exp(-back * back)) : 3.1 * (1.0 - fallen);
    float hollow = 2.4 * (length((p - vec2(1.2, 3.9)) / vec2(6.2, 2.7)) - 1.0), part = under / max(under + hollow, 0.01);
    return over(drawn, min(under, hollow), 1.2 - 0.7 * part + 0.03 * min(p.x, 0.0), vec2(p.x, 1.3 * part));
}

float wave(float drawn, vec2 p) {
    for (float size = 1.0; size > 0.2; size -= 0.24) drawn = crest(drawn, p / size + vec2(2.5, 4.0));
    return drawn;
}

void main() {
    begin(laid);
    Mark sea = markAt(below.x, 44.0);
    vec2 p = vec2((sea.other < 0.5 ? sea.x - 22.0 : 10.0 - sea.x) / 1.2, depth - 3.7) / (0.65 + 0.4 * sea.third);
    sink(wave(wave(0.0, p), 1.4 * p + vec2(16.0, -0.9)), 3.6);
}
