#include "ground"

// A floor of boards that lead away from us, and the beam that they lie on. Below a thick one are more beams, with the dark between them.
float planks() {
    Fold one = foldAt(uv.x, board);
    float grain = smoothstep(0.5, 0.8, noise(vec2(uv.x * 5.0, depth * 13.0))), fibre = noise(vec2(uv.x * 0.5, uv.y * 15.0));
    if (depth < plank)
        return 0.35 + 0.8 * one.own * one.own + 0.4 * grain + 1.6 * joint(border(one), 0.4 + 0.3 * one.own) + 1.2 * joint(plank - depth, 0.5);
    float under = uv.y - 0.14, round = (under - plank) / 0.5;
    if (under < 0.9)
        return 0.55 + 0.9 * exp(-5.0 * round) + 0.8 * smoothstep(0.2, 0.9, round + 0.5 * (fibre - 0.5)) + 0.7 * smoothstep(0.6, 0.8, fibre);
    float beam = abs(fract(uv.x * 0.11 + 0.1 * hash(vec2(floor(uv.x * 0.11), seed))) - 0.5) * 9.0, upright = noise(vec2(uv.x * 9.0, under * 0.35));
    float wood = 0.35 + 0.5 * smoothstep(0.45, 0.8, upright) + 0.9 * smoothstep(0.45, 0.62, beam);
    float gloom = 0.25 + 1.7 * exp((0.9 - under) * 0.75) + 0.25 * smoothstep(0.5, 0.9, upright);
    return mix(wood + 1.2 * exp((0.9 - under) * 2.5), gloom, smoothstep(0.62, 0.68, beam));
}

void main() {
    begin(sawn);
    Fold one = foldAt(uv.x, board);
    floorInk = 0.05 + 0.35 * one.own * hairs() + 1.2 * joint(border(one), 0.5);
    finish(planks());
}
