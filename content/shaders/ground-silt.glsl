#include "ground"

// What a river has left, flood upon flood, and in the uppermost of it the bulbs of the flowers that grow there.
float floods() {
    float flow = depth + 0.9 * noise(vec2(place.x * 0.09, seed)) + 0.16 * sin(place.x * 0.55 + 5.0 * noise(vec2(place.x * 0.05, depth * 0.4)));
    float layer = floor(flow * 1.75), tone = hash(vec2(layer, seed)), clump = clumps(14.0), fibre = noise(vec2(place.x * 0.5, flow * 16.0));
    float press = (0.15 + 0.85 * noise(vec2(place.x * 0.17, layer * 5.0))) * (0.45 + 0.55 * clump);
    return 0.05 + (0.3 + 0.7 * clump) * (0.7 * tone * tone * (0.5 + 0.5 * fibre) + 0.3 * fract(flow * 1.75) * fibre) + 1.4 * joint(abs(fract(flow * 1.75) - 0.5) / 1.75, press);
}

float withBulb(float ink) {
    const float apart = 2.1;
    float number = floor(uv.x / apart), own = hash(vec2(number, seed + 1.0)), other = hash(vec2(number, 4.0));
    if (own < 0.4) return ink;
    vec2 p = vec2((fract(uv.x / apart) - 0.5) * apart + 0.8 * (other - 0.5), depth - 0.75 - 0.5 * other) / (0.7 + 0.45 * own);
    float bulb = 0.34 - length(vec2(p.x * (1.0 + 1.6 * smoothstep(0.0, -0.5, p.y)), p.y * 0.8)), stem = min(0.05 - abs(p.x + 0.05 * sin(depth * 5.0)), -p.y);
    float skins = joint(abs(fract(length(vec2(p.x * 1.6, p.y * 0.5 + 0.5)) * 7.0) - 0.5) / 7.0, 0.45);
    ink = mix(ink, 0.1 + 1.0 * smoothstep(-0.2, 0.4, p.x + 0.5 * p.y) + skins + 1.6 * joint(bulb, 0.6), smoothstep(0.0, 0.04, bulb));
    ink = mix(ink, 1.3, smoothstep(0.0, 0.03, stem));
    for (float i = -2.0; i < 3.0; i++) {
        float down = p.y - 0.36, hair = p.x - 0.05 * i - 0.2 * i * sqrt(max(down, 0.0)) + 0.2 * (noise(vec2(depth * 2.0, number + 3.0 * i)) - 0.5) * down;
        ink += 1.1 * smoothstep(0.035, 0.01, abs(hair)) * step(0.0, down) * smoothstep(0.75, 0.2, down + 0.1 * abs(i));
    }
    return ink;
}

void main() {
    begin(torn);
    finish(withBulb(floods()), 0.0);
}
