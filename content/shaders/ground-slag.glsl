#include "sunken"

// Black slag. In it lies a great chain that was being forged, between two rings of iron: one end of it still glows.
const float every = 84.0, low = 3.4, bend = 0.0036;

// So far along the chain from its lowest place, and beside it.
vec2 onChain(vec2 p) {
    float x = markAt(p.x, every).x - 36.0;
    p.y = plumb(p.y, p.x, p.x - x);
    float falls = -2.0 * bend * x, beside = p.y - low + bend * x * x;
    x += beside * falls / (1.0 + falls * falls);
    return vec2(x * (1.0 + 0.67 * bend * bend * x * x), beside / sqrt(1.0 + falls * falls));
}

const float pitch = 6.4, wire = 0.38, toRing = 3.0 * pitch; // of a link; and of the chain

// Every other link is seen from its edge.
float links(vec2 q) {
    float x = (fract(q.x / pitch) - 0.5) * pitch, away = abs(x), toEnd = toRing - abs(q.x), drawn = 0.0;
    if (toEnd > 0.0) drawn = bent(0.0, vec2(sign(x) * max(away - 1.2, 0.0), q.y), 0.95, wire);
    float edge = wire - length(vec2(max(0.5 * pitch - away - 1.35, 0.0), q.y));
    if (toEnd > -1.6) drawn = over(drawn, edge, -q.y / wire, 1.4, vec2(q.x, q.y + 5.0));
    return bent(drawn, vec2(abs(q.x) - toRing - 2.9, q.y), 1.35, 0.5);
}

void main() {
    begin(torn);
    vec2 chain = onChain(below);
    float chained = links(chain);
    warm = chained * smoothstep(-4.0, 12.0, chain.x); // the hotter, the further right
    sink(chained);
}
