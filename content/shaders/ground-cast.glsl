#include "ground"

// Bronze, cast in one piece with its ornament: the brush blackened it, and left the thunder pale that is written on old vessels. Much of it is worn.
const float band = 2.5, apart = 5.4;

// Two curls that turn into each other. p: from their middle. Answers how far inside their line it is.
float thunder(vec2 p) {
    vec2 curl = p.x < 0.0 ? -p - vec2(1.15, 0.0) : p - vec2(1.15, 0.0);
    float reach = pow(pow(abs(0.8 * curl.x), 3.0) + pow(abs(curl.y), 3.0), 0.333) / 0.85, turn = atan(curl.y, curl.x) / 6.2832;
    return reach > 1.0 ? -1.0 : 0.21 - abs(fract(1.6 * reach - turn) - 0.5);
}

void main() {
    begin(laid);
    vec2 p = vec2(uv.x, depth);
    float number = floor(p.x / apart), kept = smoothstep(0.35, 0.6, noise(vec2(p.x * 0.05 + seed, 4.0)));
    vec2 pair = vec2((fract(p.x / apart) - 0.5) * apart, (p.y - 0.5 * band) * (hash(vec2(number, seed)) < 0.5 ? 1.0 : -1.0));
    float line = sharp(0.5 * thunder(pair) + 0.08 * (noise(place * vec2(1.1, 2.0)) - 0.5));
    line *= smoothstep(0.1, 0.3, noise(place * vec2(0.7, 3.0)) + kept - 0.5);
    float black = hairs(vec2(p.x, p.y + 3.0), 0.9 + 0.7 * kept - 0.3 * p.y / band) * sharp(band - p.y - 0.2 * noise(vec2(p.x * 0.3, seed)));
    if (p.y < band && kept > 0.0) hides = 9.0;
    finish(p.y < band ? black * (1.0 - 0.8 * line) : blocks(p));
}
