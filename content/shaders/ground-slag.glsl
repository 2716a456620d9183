#include "ground"

// What ran out of the furnaces and set: it hangs over the edge in one large tongue and a few drops, and still burns below.
float drop(vec2 p, float every, float wide, float reach) {
    Mark ran = markAt(p.x, every);
    reach *= 0.7 + 0.3 * ran.other;
    float part = p.y / reach, off = ran.x - 0.4 * every - 0.5 * (noise(vec2(p.y * 0.5, ran.number)) - 0.5) * part;
    float thick = wide * (3.2 * pow(max(1.0 - part, 0.0), 2.2) + 0.5 * sqrt(max(1.0 - pow(part, 8.0), 0.0)));
    return min(thick - abs(off), reach - p.y);
}

float body(vec2 p) {
    float crust = 0.6 + 0.9 * noise(vec2(p.x * 0.12, seed)) + 0.2 * noise(vec2(p.x * 0.9, seed));
    return max(crust - p.y, max(drop(p, 47.0, 1.1, 4.6), max(drop(p, 17.0, 0.4, 3.4), drop(p, 11.0, 0.22, 2.5))));
}

void main() {
    begin(torn);
    burns = smoothstep(0.35, 0.5, noise(vec2(uv.x * 0.12, seed + 3.0)));
    finish(0.0);
}
