#include "air"

// Earth that was left standing when a hall was dug out, layer upon layer as it had been stamped. It is broadest where it carries the roof.
// uv: place from the middle of its foot, in units; tint: half width, length, its own seed, ink.
uniform float mist;

void main() {
    float own = tint.z, up = uv.y, part = up / tint.y, side = own + (uv.x > 0.0 ? 9.0 : 4.0), carries = smoothstep(0.5, 1.0, part);
    float edge = tint.x * (0.8 + 1.2 * carries * carries + 0.45 * exp(-up * 0.11) + 0.3 * (jagged(up * 0.12 + side, 3.0) - 0.5))
        + 0.7 * (jagged(up * 0.37 + side, 3.0) - 0.5) + 0.16 * (jagged(up * 1.7 + side, 3.0) - 0.5);
    float across = uv.x / edge, inner = (1.0 - abs(across)) * edge, body = smoothstep(0.0, 0.07, inner);
    if (body <= 0.0) discard;
    // The layers sag a little. Only a few were drawn, and none from one side to the other.
    float at = (up + 0.5 * across * across + 0.5 * sway(vec2(uv.x * 0.3, up * 0.2) + own)) * 0.42;
    float layer = floor(at + 0.5), chance = hash(vec2(layer, own));
    // One broad wash, drawn down its dark side: its border follows the brush, dry here with parted hairs, dissolved there, and lifted in places.
    float hairs = 0.6 * noise(vec2(uv.x * 3.2 + own, up * 0.16)) + 0.4 * noise(vec2(uv.x * 9.0, up * 0.35 + own)) - 0.5;
    float turns = across + 0.1 + 0.9 * (noise(vec2(up * 0.11, own)) - 0.5) + 0.55 * hairs;
    float soft = mix(0.06, 0.5, smoothstep(0.35, 0.65, noise(vec2(up * 0.13, own + 2.0)))), dark = smoothstep(soft, -soft, turns);
    dark *= 1.0 - 0.6 * smoothstep(0.55, 0.75, noise(vec2(uv.x * 0.5 + own, up * 0.2 + 7.0)));
    float deep = smoothstep(0.15, -0.15, across + 0.68 + 0.3 * (noise(vec2(up * 0.16, own + 5.0)) - 0.5) + 0.3 * hairs);
    float drawn = smoothstep(0.5, 0.62, noise(vec2(uv.x * 0.45 + 20.0 * chance, layer))), press = noise(vec2(uv.x * 1.3, layer + own));
    float joint = smoothstep(0.015 + 0.05 * press, 0.005, abs(fract(at) - 0.5)) * drawn;
    // Below a joint the next layer has crumbled back, and lies in its shade.
    float below = 0.5 - fract(at), worn = drawn * smoothstep(-0.03, 0.02, below) * smoothstep(0.08 + 0.3 * press, 0.0, below);
    float rim = noise(vec2(up * 0.2, side));
    float line = exp(-inner * mix(14.0, 6.0, rim)) * (across < 0.0 ? 0.4 + rim : smoothstep(0.4, 0.7, rim));
    float clear = smoothstep(0.0, mist + 0.001, part + 0.25 * (cloud(place * vec2(0.1, 0.25) + seed) - 0.5));
    float density = 0.08 + 0.25 * chance + 0.55 * worn + 0.15 * hairs + 0.65 * dark * (1.0 + 0.4 * hairs) + 0.45 * deep
        + 0.9 * joint + 1.2 * line + 0.35 * carries;
    paintFar(tint.w * density * clear, body * clear);
    float shines = (1.0 - dark) * (1.0 - carries) * smoothstep(-0.1, 0.5, across) * smoothstep(1.0, 0.85, across) * (1.0 - 0.8 * worn);
    colour.rgb = mix(colour.rgb, paper * colour.a, 0.5 * shines);
}
