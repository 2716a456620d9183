#include "ground"

// Bronze, cast in one piece with its ornament: the brush blackened it, and left the thunder pale that is written on old vessels. Much of it is worn.
const float band = 2.5, apart = 5.4;

// Two curls that turn into each other, written in one line that swells. p: from their middle. Answers how far inside it is.
float thunder(vec2 p, float press) {
    vec2 curl = p.x < 0.0 ? -p - vec2(1.15, 0.0) : p - vec2(1.15, 0.0);
    float reach = pow(pow(abs(0.8 * curl.x), 3.0) + pow(abs(curl.y), 3.0), 0.333) / 0.85, turn = atan(curl.y, curl.x) / 6.2832;
    return reach > 1.0 ? -1.0 : 0.1 + 0.22 * press - abs(fract(1.6 * reach - turn) - 0.5);
}

void main() {
    begin(laid);
    vec2 p = vec2(uv.x, depth);
    float along = p.x + 2.0 * noise(vec2(p.x * 0.11, seed)), own = hash(vec2(floor(along / apart), seed));
    float kept = smoothstep(0.3, 0.6, noise(vec2(p.x * 0.045 + seed, 4.0))), inside = band - p.y - 0.2 * noise(vec2(p.x * 0.3, seed));
    float black = sharp(inside) * hairs(vec2(p.x, p.y + 3.0), 1.7 * kept - 0.1 - 0.5 * (1.0 - kept) * p.y);
    vec2 pair = rotated(vec2((fract(along / apart) - 0.5) * apart, p.y - 0.5 * band), 0.2 * (own - 0.5)) * vec2(1.0, own < 0.5 ? 1.0 : -1.0);
    float line = sharp(0.5 * thunder(pair, noise(p * vec2(0.7, 1.2)))) * hairs(vec2(p.x, 1.4 * p.y), 0.3 + 0.7 * kept) * kept;
    spared = kept;
    finish(black * (1.0 - 0.3 * min(line, 1.0)));
}
