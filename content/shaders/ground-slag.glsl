#include "ground"

// Black slag. Before it hangs a great chain that is being forged: one end of it still glows.
const float every = 84.0, low = 3.5, wide = 24.0, bend = low / (wide * wide);

// So far along the chain from its lowest place, and beside it.
vec2 onChain(vec2 p) {
    float x = markAt(p.x, every).x - 36.0;
    p.y = plumb(p.y, p.x, p.x - x);
    float falls = -2.0 * bend * x, beside = p.y - low + bend * x * x;
    x += beside * falls / (1.0 + falls * falls);
    return vec2(x * (1.0 + 0.67 * bend * bend * x * x), beside / sqrt(1.0 + falls * falls));
}

// Every other link is seen from its edge. The brush went round the others, and ran dry before it was back.
float links(vec2 q) {
    const float pitch = 6.4, wire = 0.38, count = 8.0;
    float x = (fract(q.x / pitch) - 0.5) * pitch, away = abs(x), number = floor(q.x / pitch), toEnd = 0.5 * count * pitch - abs(q.x);
    float edge = toEnd < 0.5 * pitch ? -1.0 : wire - length(vec2(max(0.5 * pitch - away - 1.35, 0.0), q.y));
    float ring = length(vec2(max(away - 1.2, 0.0), q.y)) - 0.95, round = q.y < 0.0 ? 2.2 + x : 6.6 - x;
    float thick = wire * (0.75 + 0.5 * noise(vec2(round * 0.6, number)));
    float bent = pulled(min(min(thick - abs(ring), -edge - 0.14), toEnd), 1.3 - 0.1 * round, vec2(round, 1.3 * ring + number));
    return max(bent, pulled(edge, 1.0 - 0.15 * (x - 0.5 * pitch * sign(x)), vec2(q.x, q.y + 5.0)));
}

void main() {
    begin(torn);
    vec2 chain = onChain(below);
    float chained = links(chain);
    warm = chained * smoothstep(-4.0, 12.0, chain.x); // the hotter, the further right
    finish(farAway, chained);
}
