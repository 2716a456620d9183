#include "ground"

// The terrace of a palace is carved: petals of a lotus hang below its edge. The brush went round them and left them pale.
float lotus(vec2 p) {
    const float wide = 3.5, deep = 2.6, count = 5.0;
    Mark carved = markAt(p.x, 43.0);
    float number = floor(carved.x / wide), own = hash(vec2(number, carved.number)), part = p.y / (deep + 0.35 * own);
    float middle = 1.0 - abs(2.0 * carved.x / wide / count - 1.0), off = carved.x - (number + 0.5) * wide + 0.2 * (own - 0.5) * p.y;
    if (middle <= 0.0) return 0.0;
    float petal = wide * (0.47 - 0.4 * pow(part, 3.0) - 0.07 * smoothstep(0.8, 1.0, part)) - abs(off);
    float round = 1.4 * hairs(vec2(p.x, p.y + 3.0), min(4.0 * middle, 1.8) - 0.13 * p.y * p.y);
    spared = sharp(petal);
    float vein = pulled(vec2(deep - p.y, off + 0.06), 0.7 * deep, 0.16, 0.9);
    float shade = 0.12 + 0.3 * hairs(vec2(p.y, off + 9.0 * own), 1.0 - 1.4 * part - 0.5 * off);
    return mix(round, max(vein, shade), spared);
}

void main() {
    begin(laid);
    finish(lotus(vec2(uv.x, depth)));
}
