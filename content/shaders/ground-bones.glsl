#include "sunken"

// What the hall was laid on: the chest of a giant. His ribs come down out of the floor into the dark, each one pull of the brush.
const float every = 5.6, count = 5.0;

float rib(float drawn, vec2 p, float number, float own) {
    float reach = 7.0 - 0.9 * abs(number - 1.5) + own, part = clamp((p.y + 1.0) / reach, 0.0, 1.0); // those in the middle are the longest
    float aside = p.x - 5.0 * sin(2.5 * part) + 0.8 * own, steep = 12.5 * cos(2.5 * part) / reach;
    float thick = (1.25 - 0.1 * number) * (0.6 + 0.8 * part) * sqrt(1.0 - part), away = aside / sqrt(1.0 + steep * steep);
    return over(drawn, min(thick - abs(away), reach - 1.0 - p.y), away / max(thick, 0.01), 1.4 - 0.5 * part, vec2(1.3 * p.y, 1.4 * away + 7.0 * own));
}

void main() {
    begin(laid);
    Mark giant = markAt(below.x, 54.0);
    float drawn = 0.0;
    for (float number = 0.0; number < count; number++)
        drawn = rib(drawn, vec2(giant.x - 4.0 - number * every, depth), number, hash(vec2(number, giant.number)));
    sink(drawn);
}
