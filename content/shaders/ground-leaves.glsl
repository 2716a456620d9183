#include "sunken"

// A root of bamboo creeps through black earth from joint to joint, and tufts of leaves hang from it.
float joints(float drawn, vec2 p) {
    float bent = p.y - 0.5 * sin(0.17 * p.x), toEnd = 17.0 - abs(p.x);
    Fold one = foldAt(p.x, 4.6);
    float thick = 0.34 * sqrt(clamp(0.2 * toEnd, 0.0, 1.0)) * (1.0 + 0.5 * exp(-5.0 * border(one)));
    return over(drawn, min(thick - abs(bent), border(one) - 0.05), -bent / max(thick, 0.01), 1.5, vec2(p.x, 1.6 * bent));
}

void main() {
    begin(torn);
    Mark grove = markAt(below.x, 46.0);
    vec2 p = vec2(fromMiddle(grove), depth - 1.2);
    float drawn = joints(0.0, p);
    for (float i = 0.0; i < 10.0; i++) {
        float own = hash(vec2(i, grove.number)), leaf = mod(i, 5.0) - 2.0, turn = 1.57 - 0.62 * leaf + 0.3 * (own - 0.5);
        vec2 from = vec2(i < 5.0 ? -8.5 : 7.0 + 2.0 * grove.other, 0.1);
        drawn = flick(drawn, p, from, from + (2.8 + 1.9 * abs(leaf) + own) * vec2(cos(turn), sin(turn)), -0.25 * leaf, 0.42 + 0.15 * own);
    }
    sink(drawn);
}
