#include "ground"

// The edge of a path through bamboo, held by what grows there: long poles lie along it, one above the other, behind stakes.
const float row = 0.86, stakes = 13.0;

// Ink of a pole, and how far inside its border a place lies. It swells at its joints. off: from its middle.
vec2 pole(float along, float off, float thick, float own) {
    float toJoint = border(foldAt(along + 50.0 * own, 3.6)), across = off / (thick * (0.92 + 0.16 * smoothstep(0.22, 0.04, toJoint)));
    float tone = across < -0.25 ? 0.0 : across < 0.55 ? 0.25 + 0.3 * own : 0.85, ring = smoothstep(0.0, 0.03, 0.1 - toJoint) * step(across, 0.55);
    return vec2(wash(tone) * (1.0 - 0.6 * ring) + joint(toJoint, 0.42), (1.0 - abs(across)) * thick);
}

// The lowest ones have rotted away here and there.
float withPoles(float ink) {
    float down = uv.y - 0.85 - 0.14 * noise(vec2(uv.x * 0.21, seed)) - 0.06 * noise(vec2(uv.x * 0.5, uv.y)), number = floor(down / row);
    if (number < 0.0 || number > 2.0) return ink;
    Fold one = foldAt(uv.x + 31.0 * number, 17.0);
    if (number > 1.0 && fract(one.own * 7.0) < 0.5) return ink + 0.6 * smoothstep(0.35, 0.3, down - 2.0 * row);
    vec2 drawn = pole(uv.x, (fract(down / row) - 0.5) * row, 0.47 * row, one.own);
    return mix(1.8, drawn.x, smoothstep(0.0, 0.04, min(drawn.y, border(one) - 0.06)));
}

float withStakes(float ink) {
    float number = floor(uv.x / stakes), own = hash(vec2(number, seed)), thick = 0.33 + 0.06 * own;
    float off = uv.x - (number + 0.25 + 0.5 * own) * stakes + 0.16 * (own - 0.5) * depth;
    vec2 drawn = pole(depth, off, thick, 0.3 * own);
    float inside = min(drawn.y, depth - 0.3 + 0.5 * off); // cut off aslant
    float shade = 0.6 * step(0.0, off) * smoothstep(0.3, 0.26, off - thick);
    return mix(ink + shade, drawn.x + 1.3 * joint(inside, 0.55), smoothstep(0.0, 0.03, inside));
}

void main() {
    begin(torn);
    finish(withStakes(withPoles(earth(depth))));
}
