#include "sunken"

// The pond of a court where the dead are remembered. A lotus opens in it, and one petal has fallen.
void main() {
    begin(laid);
    Mark pond = markAt(below.x, 50.0);
    vec2 p = 1.5 * vec2(pond.x - 17.0, depth - 3.5);
    float drawn = flick(0.0, p, vec2(10.0, -1.2), vec2(18.0, -0.9), -0.8, 0.55);
    for (float i = 8.0; i >= 0.0; i--) { // the outer ones first
        float side = mod(i, 2.0) * 2.0 - 1.0, own = hash(vec2(i, pond.number));
        float turn = side * (0.19 * i + 0.2 * own) + 0.4 * (pond.own - 0.5);
        vec2 tip = vec2(1.6 * sin(turn), -cos(turn)) * (4.4 + 0.4 * i + own);
        drawn = flick(drawn, p, vec2(0.3 * side * i, 0.0), tip, -0.12 * side * i, 0.9 + 0.6 * own);
    }
    sink(drawn);
}
