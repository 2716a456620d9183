#include "ground"

// Where old trees stand close their roots go out into the earth, and every one ends in a point. They are as pale as the trunks, whose feet are
// lost in mist.
float withRoots(float ink) {
    const float apart = 27.0;
    float number = floor(uv.x / apart), own = hash(vec2(number, seed));
    vec2 p = vec2((fract(uv.x / apart) - 0.5 - 0.16 * (own - 0.5)) * apart, depth + 0.25);
    float away = length(p), turn = atan(p.y, p.x);
    for (float i = 0.0; i < 8.0; i++) {
        float chance = hash(vec2(number, i + 3.0)), side = mod(i, 2.0) * 2.0 - 1.0, level = 1.0 - floor(i / 2.0) / 3.0;
        float reach = 2.5 + (3.0 + 4.5 * chance) * level; // those that lie level go far
        if (away > reach || chance < 0.2) continue;
        float way = 1.57 + side * (0.2 + 1.1 * level + 0.25 * (chance - 0.5) - 0.03 * away) + 0.3 * (noise(vec2(away * 0.5, chance * 60.0)) - 0.5) * min(away, 1.5);
        float thick = (0.14 + 0.3 * level * (0.5 + chance)) * pow(1.0 - away / reach, 0.9) * (0.8 + 0.5 * noise(vec2(away * 1.5, chance * 9.0)));
        float off = away * sin(turn - way);
        float bark = noise(vec2(off * 14.0, away * 0.8 + chance * 30.0)), shade = smoothstep(-0.7, 0.9, off * sign(1.57 - way) / thick);
        ink = mix(ink, 0.3 + 0.9 * shade * smoothstep(0.2, 0.7, bark) + 1.3 * joint(thick - abs(off), 0.3 + 0.5 * bark), smoothstep(thick, thick - 0.05, abs(off)) * 0.6 * smoothstep(0.2, 1.8, depth));
    }
    return ink;
}

void main() {
    begin(torn);
    finish(withRoots(earth(depth) + 0.5 * exp(-depth) * hairs()), 0.0);
}
