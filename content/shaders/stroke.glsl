// A stroke as it comes from the brush. What its quads carry: how dry the brush was there, half its width, the way it had come, and how far
// that lies before the finger. Round the ink the paper is damp: it looks grey on a light ground, and light on a dark one.
const float margin = 0.22; // StreamInk.Margin
const vec3 damp = vec3(0.72, 0.69, 0.63);

void main() {
    float dry = tint.x, broad = tint.y, way = tint.z, across = (2.0 * uv.y - 1.0) * (broad + margin);
    float away = length(vec2(max(tint.w, 0.0), across)), aside = across / max(broad, 0.01);
    float sway = noise(vec2(way * 0.7, 2.5 * clamp(aside, -1.0, 1.0) + 3.0)), torn = noise(vec2(way * 3.5, across * 3.0 + 9.0));
    float held = smoothstep(0.2, 2.0, -tint.w); // right under the hand it is round
    float border = broad * (0.95 + held * (0.3 * sway - 0.15)) + (0.03 + 0.06 * held) * (torn - 0.5) - away;

    // its hairs, which leave the paper one after the other, the outer ones first
    float hair = 0.6 * noise(vec2(way * 0.35, across * 8.0 + 20.0)) + 0.4 * noise(vec2(way * 1.1, across * 18.0));
    float wear = dry * (0.85 + 0.3 * aside * aside);
    float drawn = smoothstep(-0.05, 0.1, hair - 0.95 * wear + 0.12) * smoothstep(0.0, 0.05, border);

    float fibres = noise(vec2(way * 6.0, across * 7.0)), reach = margin * smoothstep(0.1, 0.8, 0.5 * sway + 0.5 * fibres);
    float soaked = smoothstep(-reach, -0.4 * reach, border) * (0.25 + 0.45 * torn) * smoothstep(1.15, 0.6, wear);
    vec3 tone = ink * 0.8 + 0.16 * smoothstep(0.35, 0.75, 1.0 - hair) * smoothstep(0.0, 0.5, dry);
    colour = vec4(tone * drawn + damp * soaked * (1.0 - drawn), drawn + soaked * (1.0 - drawn)) * seen();
}
