#include "ground"

// Black earth, and poles of bamboo that stand before it. The brush pulled each from one node to the next.
const float stout = 0.62, part = 3.1;

// So far along the pole that is nearest a place is, and beside its middle.
vec2 onPole(vec2 p) {
    Mark grove = markAt(p.x, 47.0);
    vec2 nearest = vec2(farAway);
    for (int i = 0; i < 5; i++) {
        float own = hash(vec2(i, grove.number)), at = 4.0 + 2.0 * float(i * i) * (0.8 + 0.3 * own);
        float off = grove.x - at - (own - 0.5) * 0.5 * p.y;
        if (abs(off) < abs(nearest.y)) nearest = vec2(p.y + 7.0 * own, off);
    }
    return nearest;
}

float pole(vec2 q) {
    float along = fract(q.x / part), node = (0.5 - abs(along - 0.5)) * part, number = floor(q.x / part);
    float load = 1.35 - 0.75 * along - 0.45 * smoothstep(-0.3, 1.0, q.y / stout); // light comes from the left
    float inside = min(stout + 0.12 * smoothstep(0.3, 0.0, node) - abs(q.y), node - 0.06);
    return pulled(inside, load, vec2(q.x, 1.5 * q.y + 3.0 * number));
}

void main() {
    begin(torn);
    finish(farAway, pole(onPole(below)));
}
