#include "ground"

// Black rock that has swallowed the swords of giants: their blades are pulled down in it with a pale brush, one half dry, one half wet.
float blade(vec2 p, float x, float leans, float broad, float reach) {
    vec2 q = vec2(p.y, p.x - x - leans * p.y);
    float wide = broad * min(1.0, (reach - q.x) / (1.4 * broad)), side = step(0.0, q.y);
    float load = mix(1.5 - 0.12 * q.x, 0.8 - 0.07 * q.x, side);
    return pulled(min(wide - abs(q.y), abs(q.y) - 0.07), load, vec2(1.2 * q.x, 0.8 * q.y + x));
}

void main() {
    begin(torn);
    Mark grave = markAt(below.x, 52.0);
    vec2 p = vec2(grave.x, depth);
    float blades = max(blade(p, 19.0, 0.28 + 0.2 * grave.own, 1.9, 7.5), blade(p, 9.0, -0.3, 0.7, 3.6 + 2.0 * grave.other));
    blades = max(blades, blade(p, 36.0, -0.15 + 0.3 * grave.third, 1.2, 5.2));
    finish(farAway, blades);
}
