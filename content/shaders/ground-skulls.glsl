#include "ground"

// Below a sill of black stone lie those who waited too long, piled up in niches.
const float sill = 0.85, niches = 61.0, shelf = 3.75; // how far apart those are, and how deep their floor lies

float blackStone() {
    Fold slab = foldAt(uv.x, slabs);
    float edges = 1.3 * joint(border(slab), 0.7) + 1.5 * joint(sill - depth, 0.9) - 0.6 * joint(abs(depth - 0.3), 0.5 * noise(vec2(uv.x * 0.6, 4.0)));
    return 0.7 + 0.9 * slab.own * wet() + edges;
}

// It looks at us, or aside, or only its crown is left above the others. other: whether it has lost its jaw.
float withSkull(float ink, vec2 p, float own, float other) {
    bool aside = own < 0.35, buried = own > 0.7;
    float x = aside ? p.x : abs(p.x + 0.1 * (other - 0.5)), lengthwise = aside ? 0.86 : 1.0;
    float crown = 0.55 - length(vec2(p.x * lengthwise, (p.y + 0.1) * 1.1));
    float jaw = min((aside ? 0.21 : 0.27) - abs(p.x - (aside ? 0.3 : 0.0)) - 0.15 * p.y, (other > 0.5 ? 0.56 : 0.36) - p.y);
    float border = max(crown, min(jaw, p.y + 0.3)) + 0.06 * (noise(p * 4.0 + own * 40.0) - 0.5);
    if (buried) border = min(border, 0.12 + 0.25 * (noise(vec2(p.x * 3.0, own * 50.0)) - 0.5) - p.y);
    float eye = 0.16 - length(vec2(x - (aside ? 0.34 : 0.2), (p.y - 0.06) * (1.0 + 0.5 * x)));
    float nose = 0.08 - length(vec2((x - (aside ? 0.56 : 0.0)) * 1.4, (p.y - 0.26) * 0.7));
    float shade = 0.8 * smoothstep(-0.25, 0.6, p.x + p.y * 0.8 + 0.5 * (wet() - 0.5));
    float teeth = joint(abs(fract(x * 6.0) - 0.5) / 6.0, 0.5 * step(0.4, p.y));
    return mix(ink, 0.5 + shade + 1.5 * smoothstep(-0.01, 0.05, max(eye, nose)) + 0.8 * teeth + 1.2 * joint(border, 0.6),
        sharp(border));
}

// Those who lie in one niche, at p from the middle of its floor: three rows, each lower and longer than the one behind it.
float withHeap(float ink, vec2 p, float wide, float number) {
    for (float row = 0.0; row < 3.0; row++) {
        float size = 1.2 - 0.08 * row, start = hash(vec2(row, number)), column = floor(p.x / size + start), own = hash(vec2(column, row + number));
        float other = hash(vec2(column + 5.3, row - number));
        vec2 skull = vec2(fract(p.x / size + start) - 0.5, (p.y + 1.3 - 0.65 * row + 0.25 * own) / size + 0.42);
        float middle = abs((column + 0.5 - start) * size);
        if (middle < (wide - 0.5) * (0.4 + 0.3 * row)) ink = withSkull(ink, rotated(skull * 1.06, 1.1 * (other - 0.5)), own, other);
    }
    return ink;
}

// A wall of the same stone with niches in it, each with a sill on which they are piled.
float ossuary() {
    float number = floor(place.x / niches), own = hash(vec2(number, seed)), wide = 2.5 + 0.7 * own;
    float middle = (number + 0.33 + 0.34 * own) * niches;
    vec2 p = byHand(vec2(place.x - middle, depth - shelf));
    float open = min(wide - abs(p.x), 2.65 + p.y - 0.11 * p.x * p.x), row = floor((depth - sill) / 1.15);
    Fold stone = foldAt(uv.x + 2.6 * row, 0.6 * slabs);
    float press = noise(place * vec2(0.3, 0.8) + seed);
    float wall = 0.45 + wash(0.5)
        + 1.1 * joint(min(border(stone), abs(fract((depth - sill) / 1.15 + 0.5) - 0.5) * 1.15), 0.1 + 0.8 * press);
    if (toClimb(middle) < wide + 1.0) return wall; // nobody lies under stairs
    if (p.y > 0.0) { // below the sill it throws a shadow
        float lip = min(wide + 0.4 - abs(p.x), 0.34 - p.y);
        clear = lip > 0.0 ? ofThings : 0.0;
        return lip > 0.0 ? 0.4 + 0.3 * wet() + 1.4 * joint(lip, 0.8 * noise(place * 0.8))
            : wall + 1.3 * exp(-(p.y - 0.34) * 2.2) * smoothstep(-0.1, 0.3, wide + 0.4 - abs(p.x));
    }
    float worn = noise(place * vec2(0.9, 1.3) + seed), frame = smoothstep(0.34, 0.28, abs(open + 0.17) * 2.0);
    wall = mix(wall, 0.5 + 0.3 * wet(), frame * step(open, 0.0));
    float ragged = open + 0.25 * (worn - 0.5);
    clear = ragged > 0.0 ? ofThings : 0.0;
    return mix(wall, withHeap(1.7 + 0.3 * wet(), p, wide, number + seed), sharp(ragged));
}

void main() {
    begin(laid);
    floorInk = 0.35 + 1.2 * floorInk; // black stone
    stone = 0.65;
    finish(depth < sill ? blackStone() : ossuary());
}
