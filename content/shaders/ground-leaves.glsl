#include "sunken"

// A root of bamboo creeps through black earth from joint to joint, and shoots and leaves break out of it.
float joints(float drawn, vec2 p) {
    float bent = p.y - 0.5 * sin(0.17 * p.x), toEnd = 17.0 - abs(p.x);
    Fold one = foldAt(p.x, 4.6);
    float thick = 0.42 * sqrt(clamp(0.2 * toEnd, 0.0, 1.0)) * (1.0 + 0.4 * exp(-5.0 * border(one)));
    return over(drawn, min(thick - abs(bent), border(one) - 0.07), -bent / max(thick, 0.01), 1.5, vec2(p.x, 1.6 * bent));
}

void main() {
    begin(torn);
    Mark grove = markAt(below.x, 46.0);
    vec2 p = vec2(grove.own < 0.5 ? grove.x - 16.0 : 16.0 - grove.x, depth - 1.6);
    float drawn = 0.0;
    for (float i = 0.0; i < 8.0; i++) {
        float own = hash(vec2(i, grove.number)), leaf = mod(i, 4.0), turn = 0.75 - 0.24 * leaf + 0.12 * own;
        vec2 from = vec2(i < 4.0 ? -12.0 : 1.5, 0.1), way = vec2(cos(turn), sin(turn));
        drawn = flick(drawn, p, from, from + (5.0 + 1.2 * leaf + 2.0 * own) * way, -0.4, 0.36 + 0.12 * own);
    }
    sink(joints(drawn, p));
}
