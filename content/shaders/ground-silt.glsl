#include "ground"

// The bank of a river: one long tongue of sand after the other, and the lines of the water below them.
float body(vec2 p) {
    float bank = 0.35 + 1.9 * pow(noise(vec2(p.x * 0.05, seed)), 2.0) + 0.06 * noise(vec2(p.x * 0.7, seed)) - p.y, row = floor((p.y - 1.2) / 1.1);
    Mark wave = markAt(p.x + 19.0 * row, 37.0);
    float part = wave.x / (16.0 + 9.0 * wave.other), off = p.y - 1.75 - 1.1 * row - 0.2 * sin(wave.x * 0.4 + 6.0 * wave.own);
    return max(bank, row < 0.0 ? -1.0 : 0.55 * part * (1.0 - part) - abs(off));
}

void main() {
    begin(torn);
    finish(0.0);
}
