#include "ground"

// Bronze, cast in one piece. A bell hangs from it that nobody has struck for long.
const float rim = 1.1;

float bell(vec2 p) {
    Mark hung = markAt(p.x + 8.0, 45.0);
    float off = abs(hung.x - 17.0), y = p.y - rim - 0.45, part = y / 2.9;
    return max(min(min(2.6 + 0.8 * part * part - off, 2.7 + 0.035 * off * off - y), y + 0.35 - 0.1 * off * off), min(0.5 - off, 0.6 - y));
}

float body(vec2 p) { return max(rim + 0.15 * (noise(vec2(p.x * 0.25, seed)) - 0.5) - p.y, bell(p)); }

float ornament(vec2 p) {
    float press = noise(vec2(p.x * 0.3, seed));
    if (p.y < rim || bell(p) < 0.0) return joint(abs(p.y - 0.7 * rim), 0.4 + 0.5 * press);
    Mark hung = markAt(p.x + 8.0, 45.0);
    vec2 boss = vec2(mod(hung.x - 17.0, 0.9) - 0.45, mod(p.y - rim - 0.9, 0.75) - 0.375);
    return p.y > rim + 2.4 ? joint(abs(p.y - rim - 2.5), 0.8) : 1.3 * sharp(0.17 - length(boss));
}

void main() {
    begin(laid);
    finish(ornament(below));
}
