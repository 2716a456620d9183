#include "sunken"

// The pond of a court where the dead are remembered. A lotus opens in it, and one petal has fallen.
void main() {
    begin(laid);
    Mark pond = markAt(below.x, 50.0);
    vec2 p = vec2(pond.x - 20.0, depth - 5.4);
    float drawn = flick(0.0, p, vec2(9.0, -1.4), vec2(15.0, -1.0), -0.7, 0.5);
    for (float i = 6.0; i >= 0.0; i--) { // the outer ones first
        float side = mod(i, 2.0) * 2.0 - 1.0, own = hash(vec2(i, pond.number)), turn = 0.24 * side * i + 0.3 * (pond.own - 0.5) + 0.15 * own;
        drawn = flick(drawn, p, vec2(0.25 * side * i, 0.0), vec2(sin(turn), -cos(turn)) * (4.2 + 0.7 * i + own), -0.2 * side * i, 1.1 + 0.4 * own);
    }
    sink(drawn);
}
