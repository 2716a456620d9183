#include "sunken"

// Many have come this way before, and not all of them got through: a cart lies in black earth, up to the hubs of its wheels.
const float spokes = 14.0;

float wheel(float drawn, vec2 p, float own) { // p: from its hub
    float away = length(p), turn = atan(p.x, -p.y) / 6.2832 * spokes, number = floor(turn + 0.5);
    float aside = (turn - number) * 6.2832 / spokes * away;
    float broken = hash(vec2(number, own)) < 0.25 ? 0.45 : 1.0;
    drawn = over(drawn, min(0.24 - 0.03 * away - abs(aside), broken * 2.8 - away), 0.4 - 5.0 * aside * sign(p.x), 1.3, vec2(away, aside + number));
    float rim = away - 2.9;
    drawn = over(drawn, min(0.34 - abs(rim), 1.8 * abs(fract(0.25 * turn + own) - 0.5) * away), -3.5 * rim * p.y / away, 1.4, vec2(turn, rim));
    return over(drawn, 0.6 - away, -1.5 * p.y, 1.4, p);
}

void main() {
    begin(torn);
    Mark cart = markAt(below.x, 46.0);
    vec2 p = vec2(fromMiddle(cart), depth);
    float drawn = wheel(0.0, (p - vec2(9.0, 4.1)) * vec2(1.5, 1.3), cart.other); // the one behind has come off
    drawn = flick(drawn, p, vec2(5.0, 3.1), vec2(-16.0, 1.5), 0.4, 0.36); // its shaft
    drawn = flick(drawn, p, vec2(11.0, 2.2), vec2(-5.0, 2.9), 0.2, 0.45);
    sink(wheel(drawn, 1.3 * (p - vec2(0.5, 3.2)), cart.third));
}
