#include "upright"

// A wall of stone on piers, with an arch from each to the next. One pull of the brush goes up the dark side of a pier and over into the arch, where
// it runs dry. uv: from the middle of a pier, and up; tint: half the breadth of a pier, the crown of the arches, half the way to the next pier, ink.
void main() {
    pixel = fwidth(place.y);
    float span = tint.z, number = floor(0.5 * uv.x / span + 0.5), x = uv.x - 2.0 * span * number, own = hash(vec2(number, seed));
    float arch = hash(vec2(floor(0.5 * uv.x / span), seed + 3.0)), crown = tint.y - 2.0 * arch; // no two are alike
    float wide = span - tint.x, up = uv.y - crown + wide;
    vec2 away = vec2(span - abs(x), up); // from the middle of the arch
    float turned = up < 0.0 ? 0.0 : atan(away.y, away.x), far = uv.y < crown - wide ? uv.y : crown - wide + turned * wide;
    float inside = (up < 0.0 ? away.x : length(away)) - wide + 0.15 * (noise(uv * 0.5 + own) - 0.5);
    if (inside <= 0.0) discard;
    float press = noise(vec2(far * 0.13, own * 30.0 + sign(x))), density = 0.0;
    vec2 p = vec2(far, inside + 9.0 * own);
    float dry = (0.8 - 0.45 * min(turned, 1.0)) * inside / tint.x + 0.4 * turned * turned + 0.9 * smoothstep(-0.9, 0.0, x) - 0.3 * press;
    if (x < 0.0) density = 1.5 * pull(p, 1.0 - dry) + 1.2 * pressedLine(inside, 0.05 + 0.16 * press);
    density = max(density, 0.8 * pull(uv, 0.6 * (uv.y - tint.y - 0.6 - 1.5 * noise(vec2(uv.x * 0.08, seed)))));
    stand(0.5 + uv.y / 60.0, inside, tint.w * density);
}
