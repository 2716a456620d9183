#include "hollow"

// What a floor lies on: a few large planes, each of them one wash. Black is left to clefts and joints.
// p: along the floor, and down from it.
uniform vec4 hollow, nextHollow; // two that are near

// 1 where a hair still leaves ink, however far it was drawn out: what is dry there is torn, and never blurred.
float leaves(float ink) { return clamp(ink / clamp(1.5 * fwidth(ink), 0.01, 0.4) + 0.5, 0.0, 1.0); }

// 0..1: how soon the side of a large brush runs dry that is pulled along x.
float streaks(vec2 p) { return 0.6 * noise(vec2(0.12 * p.x, 1.3 * p.y + seed)) + 0.4 * noise(vec2(0.35 * p.x, 4.7 * p.y)); }

// Slabs that lean on each other. From the cleft between two a plane in the shade reaches up to a ridge, and beyond that the rock is bare.
float crag(vec2 p) {
    Fold slab = foldAt(p.x - 0.5 * p.y + 1.7 * jagged(0.42 * p.y, seed), 14.0);
    float ridge = 0.85 * (slab.left + slab.right) * jagged(0.25 * p.y + 7.0 * slab.own, slab.own), shade = ridge - slab.left;
    float press = noise(vec2(0.5 * p.y, 40.0 * slab.own)), dry = 1.1 * (streaks(p.yx) - 0.5);
    float washes = 0.6 * leaves(shade + dry) + 0.5 * leaves(shade - 0.5 * ridge + 2.0 * dry);
    return 0.2 * slab.own + washes + 1.6 * sharp(0.4 * press * press - slab.left);
}

// Steps out of which stone was cut. Each lies in the shade of the one above it.
float quarry(vec2 p) {
    const float high = 2.9;
    float y = p.y + 1.1 + 0.3 * jagged(0.2 * p.x, seed), step_ = floor(y / high), down = y - step_ * high;
    Fold face = foldAt(p.x + 0.25 * down + 23.0 * step_, 13.0);
    float press = noise(vec2(0.3 * p.x, step_)), upright = noise(vec2(0.6 * p.y, 30.0 * face.own));
    float above = 0.7 + 2.6 * face.own * jagged(0.16 * p.x + 5.0 * step_, seed) - down, beside = 2.6 * face.own - 0.5 * down - face.left;
    float clefts = max(0.35 * press * press - down, 0.3 * upright * upright - face.left);
    return 0.25 * face.own + 0.7 * leaves(max(above, beside) + 0.4 * (streaks(p) - 0.5)) + 1.6 * sharp(clefts);
}

// So dark is a stone on which something lies that is buried: most where that is, and less towards its ends. beneath: so far below its upper border this
// place lies.
float covers(Fold stone, float beneath, vec4 hollow) {
    const float ragged = 5.0; // what lies in the hollow ends so far before its sides
    float away = place.x - hollow.x, toStone = max(away - stone.left, -away - stone.right);
    if (hollow.z == 0.0 || toStone > hollow.z - ragged || place.y + beneath < hollow.y + 1.5) return 0.0;
    return smoothstep(hollow.z + 8.0, hollow.z - ragged, abs(away)) * smoothstep(-3.0, 2.5, place.y - hollow.y);
}

// Large stones that people have laid, with a broken line between them. under: so far below the floor; down there hardly any ink is left. Those on
// which something lies are dark as a whole.
float wall(vec2 p, float under) {
    const float high = 2.5;
    float y = p.y + 0.14 * noise(vec2(0.3 * p.x, seed)), course = floor(y / high), down = y - course * high;
    Fold stone = foldAt(p.x + 0.1 * noise(vec2(1.1 * y, seed)) + 37.0 * course, 11.0);
    float tone = (0.2 + 0.9 * stone.own) * (1.0 - 0.5 * stone.left / (stone.left + stone.right)) * smoothstep(5.0, 0.5, under - down + 0.5 * high);
    tone = mix(tone, 1.3 + 0.3 * stone.own, max(covers(stone, down, hollow), covers(stone, down, nextHollow)));
    float press = noise(vec2(0.45 * p.x, 0.7 * y + seed)) - 0.25 - 0.05 * under, rough = 0.7 + 0.6 * noise(7.0 * p);
    float joints = 0.15 * press * rough - min(min(down, high - down), border(stone));
    return tone + 1.3 * sharp(joints);
}
