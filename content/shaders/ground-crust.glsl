#include "ground"

// Black crust over fire: upright columns, broken off at many heights, and the glow that climbs in the cracks.
float crust() {
    Fold column = foldAt(place.x + 0.4 * (noise(vec2(place.y * 0.4, place.x * 0.25)) - 0.5), 1.9);
    float part = (place.y + (column.own - 0.5) * 0.9 * column.left) / 2.1 + column.own * 17.0;
    part += 0.5 * hash(vec2(floor(part), column.own));
    float crack = min(border(column), 2.1 * min(fract(part), 1.0 - fract(part)) + 0.05);

    float open = smoothstep(0.45, 0.65, noise(place * vec2(0.09, 0.2) + seed)) * smoothstep(0.3, 2.0, depth);
    float width = 0.02 + 0.26 * open * noise(place * 1.3);
    float below = smoothstep(1.0, 7.0, depth + 1.5 * (noise(vec2(place.x * 0.2, seed)) - 0.5)); // the fire itself is farther down
    glow = smoothstep(width, width * 0.4, crack) * open + 0.4 * open * exp(-crack * 4.0) + 0.5 * below * (0.6 + 0.4 * exp(-crack * 3.0));

    float across = column.left / (column.left + column.right), own = hash(vec2(floor(part), column.own * 40.0));
    float shaded = sharp(1.9 * (across - 0.25 - 0.35 * own + 0.1 * (noise(vec2(place.x * 5.0, place.y * 0.8)) - 0.5)));
    float dry = strokes(place, vec2(0.9, 0.045), 1.56, 0.35 * shaded);
    float line = joint(crack, 0.3 + 0.6 * noise(place * 0.9));
    float drawn = piece(mix(wash(0.15 + 0.4 * own), wash(0.55 + 0.4 * own), shaded), crack);
    return (0.35 + 1.3 * drawn + 0.5 * dry + 1.3 * line) * (1.0 - 0.85 * glow);
}

void main() {
    begin(torn);
    clear = 1.0; // the fire keeps the mist away
    finish(crust());
}
