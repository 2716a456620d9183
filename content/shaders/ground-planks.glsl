#include "ground"

// A floor of boards: seams at uneven distances, grain along them. A thick one lies on beams, with the dark between them.
float planks(float depth) {
    float board = uv.x * 0.55 + 0.3 * noise(vec2(floor(uv.x * 0.55), seed));
    float seam = smoothstep(0.035, 0.0, abs(fract(board) - 0.5)) * 1.4;
    float grain = smoothstep(0.5, 0.8, noise(vec2(uv.x * 0.7 + floor(board + 0.5) * 7.0, depth * 13.0)));
    float deck = 0.35 + 0.35 * hash(vec2(floor(board + 0.5), seed)) + 0.5 * grain + seam + 0.5 * smoothstep(0.3, 0.0, abs(depth - thickness));
    if (depth < 0.9) return deck;
    float beam = abs(fract(uv.x * 0.11 + 0.1 * hash(vec2(floor(uv.x * 0.11), seed))) - 0.5) * 9.0, fibre = noise(vec2(uv.x * 9.0, depth * 0.35));
    float wood = 0.35 + 0.5 * smoothstep(0.45, 0.8, fibre) + 0.9 * smoothstep(0.45, 0.62, beam);
    float gloom = 0.25 + 1.7 * exp((0.9 - depth) * 0.75) + 0.25 * smoothstep(0.5, 0.9, fibre);
    return mix(wood + 1.2 * exp((0.9 - depth) * 2.5), gloom, smoothstep(0.62, 0.68, beam));
}

void main() {
    begin(sawn);
    finish(planks(depth), 0.0);
}
