#include "line"

// Where a blow will go: a wet wash on the paper, drawn with a broad brush to where it lands. It fills from where it comes until it falls.
uniform float full;          // from 0 to 1
uniform float beyond;        // from the middle of the place where it lands to the end of the line: room for what splashes
const float landing = 2.3;   // half as long as that place

void main() {
    vec2 on = onLine();
    float ahead = on.x - _LineLength + beyond, part = clamp(1.0 + (ahead + 0.5 * landing) / (_LineLength - beyond), 0.0, 1.0);
    float across = 1.3 * on.y + 0.3 * (noise(place * 0.4) - 0.5);
    float hairs = 0.6 * noise(vec2(place.x * 0.3, across * 7.0)) + 0.4 * noise(vec2(place.x * 1.1, across * 19.0));
    float torn = 0.2 * noise(place * vec2(0.9, 2.4)) + 0.12 * noise(place * vec2(3.7, 9.0));
    float away = length(vec2(ahead / landing, across)), blot = 1.0 - torn - away - 0.5 * smoothstep(0.2, 1.0, ahead / landing) * (1.0 - hairs);
    float stroke = 0.1 + 0.55 * part - 0.5 * torn - abs(across) - max(ahead, 0.0);
    float dry = smoothstep(0.66 - 0.5 * part, 0.74 - 0.5 * part, hairs) * smoothstep(0.0, 0.1, stroke) * smoothstep(0.0, 0.2, part);
    float drops = smoothstep(0.84, 0.88, noise(place * vec2(2.6, 5.2))) * smoothstep(1.45, 1.2, away);
    float wet = smoothstep(0.0, 0.06, blot), body = max(wet, max(dry, drops));
    float edge = wet * exp(-14.0 * max(blot, 0.0));
    float filled = smoothstep(0.05, -0.05, on.x / _LineLength + 0.2 * (hairs - 0.5) - 1.08 * full);
    float cover = body * clamp(0.2 + 0.46 * filled + 0.3 * edge + 0.5 * filled * (hairs - 0.5), 0.0, 1.0);
    float bare = max(0.3 * wet, 0.7 * smoothstep(-0.11, -0.04, blot) * (1.0 - body)); // paper round it and below it: red ground shows it too
    colour = vec4(mix(paper * bare, tint.rgb / max(tint.a, 0.01), cover), mix(bare, 1.0, cover)) * tint.a * seen();
}
