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
    const float every = 9.1;
    float number = floor(uv.x / every), own = hash(vec2(number, seed)), thick = 0.5 + 0.2 * own, press = noise(vec2(own * 50.0, under * 0.5));
    float off = uv.x - (number + 0.3 + 0.4 * own) * every - 0.12 * noise(vec2(own * 90.0, under * 0.7)), inside = thick - abs(off);
    float shadow = 0.9 + 0.5 * own + 0.5 * noise(vec2(uv.x * 0.7, 4.0)) - (under - 0.9); // of the floor
    float post = washes(0.15, 0.9, max(shadow, off - thick * (0.9 * press - 0.2))) + 1.3 * joint(inside, 0.4 + 0.5 * press);
    Fold wall = foldAt(uv.x, 2.3); // boards behind them
    float gloom = 1.5 * washes(0.6, 0.9, shadow + 0.8) + 0.8 * joint(border(wall), 0.2 + 0.7 * noise(vec2(wall.own * 70.0, under * 0.6)));
    return mix(gloom, post, sharp(inside));
}

void main() {
    begin(sawn);
    Fold one = foldAt(uv.x, board);
    floorInk = 0.05 + 0.35 * one.own * wet() + 1.2 * joint(border(one), 0.5);
    finish(planks());
}
