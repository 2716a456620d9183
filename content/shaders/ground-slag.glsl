#include "ground"

// What ran out of the furnaces and set: an iron sill with rivets, and tongues of slag below it, one over the other, still red at the tip.
const float sill = 0.7;

float iron() {
    Fold plate = foldAt(uv.x, 6.0);
    float rivet = length(vec2((fract(uv.x / 1.1) - 0.5) * 1.1, depth - 0.44));
    return 0.8 + 0.6 * plate.own + 0.5 * hairs() - 1.1 * smoothstep(0.12, 0.07, rivet) + 1.4 * joint(border(plate), 0.8) + 1.4 * joint(sill - depth, 0.8);
}

float slag() {
    float ink = 0.0, cover = 0.0, hot = smoothstep(0.3, 0.65, noise(vec2(place.x * 0.2, seed + 2.0)));
    for (float i = 0.0; i < 3.0; i++) { // the shortest lie in front
        Fold tongue = foldAt(place.x + 0.5 * (noise(vec2(place.y * 0.6, i + place.x * 0.1)) - 0.5) + 19.0 * i, 1.2 + 0.8 * i);
        float middle = (tongue.left + tongue.right) / 2.0, across = (tongue.left - middle) / middle;
        float reach = 0.4 + (0.7 + 2.1 * i) * (0.3 + 1.3 * tongue.own * noise(vec2(place.x * 0.13, i)));
        float toTip = sill + reach - depth - middle * 0.9 * across * across, border = min(middle * (1.0 - abs(across)), toTip);
        float body = smoothstep(0.0, 0.06, border) * (1.0 - cover), tip = hot * step(0.4, tongue.own) * smoothstep(1.1, 0.0, toTip);
        float round = 1.2 * smoothstep(-0.4, 0.9, across + 0.6 * (hairs() - 0.5)) * (0.3 + 0.7 * tongue.own);
        float wet = 0.2 + round + 0.5 * noise(vec2(place.x * 6.0, place.y * 0.7)) + 1.4 * joint(border, 0.5 + 0.5 * noise(place * 0.7));
        ink += 1.35 * body * wet * (1.0 - 0.7 * tip);
        glow += 0.8 * body * tip * tip;
        cover += body;
    }
    glow += 0.9 * (1.0 - cover) * hot;
    return ink + (1.0 - cover) * 1.5 * (1.0 - glow);
}

void main() {
    begin(torn);
    finish(depth < sill ? iron() : slag(), 0.0);
}
