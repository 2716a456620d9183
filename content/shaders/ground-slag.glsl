#include "ground"

// What ran out of the furnaces and set: an iron sill with rivets, and broad plates of slag below it.
const float sill = 0.7;

float iron() {
    Fold plate = foldAt(uv.x, 6.0);
    float rivet = length(vec2((fract(uv.x / 1.1) - 0.5) * 1.1, depth - 0.44));
    return 0.8 + 0.6 * plate.own + 0.5 * wet() - 1.1 * smoothstep(0.12, 0.07, rivet)
        + 1.4 * joint(border(plate), 0.8) + 1.4 * joint(sill - depth, 0.8);
}

float slag() {
    float ink = 0.0, cover = 0.0;
    for (float i = 0.0; i < 2.0; i++) { // the shorter lie in front
        Fold plate = foldAt(place.x + 1.8 * (noise(vec2(place.y * 0.45, i + place.x * 0.12)) - 0.5) + 23.0 * i, 5.0 + 2.5 * i);
        float middle = (plate.left + plate.right) / 2.0, across = (plate.left - middle) / middle;
        float toTip = sill + (0.9 + 2.6 * i) * (0.5 + 1.2 * plate.own) - depth - 1.1 * across * across + 0.5 * (noise(place * 0.9) - 0.5);
        float border = min(border(plate) - 0.1 - 0.2 * noise(vec2(place.y * 0.8, plate.own * 30.0)), toTip);
        float body = sharp(border) * (1.0 - cover);
        // it wrinkled as it ran
        float rope = toTip * 1.5 + 0.9 * noise(vec2(place.x * 0.5, plate.own * 9.0)), press = noise(vec2(place.x * 0.5, floor(rope) + i * 5.0));
        float shaded = middle * (across - 0.1 - 0.4 * plate.own + 0.3 * (noise(vec2(place.x * 0.6, depth * 1.7)) - 0.5));
        float tone = 0.2 + 0.25 * plate.own;
        float hot = step(0.66, fract(plate.own * 9.0)) * (1.0 - step(0.12, toTip) * 0.45 - step(0.3, toTip) * 0.55); // the tip of some
        ink += body * (0.2 + washes(tone, tone + 0.4, shaded) + 0.8 * joint(abs(fract(rope) - 0.5) / 1.5, 0.8 * press)
            + 1.2 * joint(border, 0.7)) * (1.0 - 0.7 * hot);
        glow += 0.85 * body * hot;
        cover += body;
    }
    return ink + (1.0 - cover) * 1.2;
}

void main() {
    begin(torn);
    finish(depth < sill ? iron() : slag());
}
