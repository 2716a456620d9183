#include "line"

// A cut of her light through the night: one pull of the brush, slender like a leaf, that touches no other. Bare paper shows where it went in,
// and jade runs dry along it; then the night closes over it.
uniform float full = 1.0;               // of the whole breadth
const float runs = 0.1;                 // seconds until it has come to the end

void main() {
    vec2 on = onLine();
    float along = on.x, own = dot(_LineStart.zw, vec2(9.1, 5.3));
    float first = 0.03 + 0.05 * fract(own * 3.7), last = 0.97 - 0.08 * fract(own * 5.9);
    float reach = (last - first) * _LineLength * clamp(_LineTime / runs, 0.05, 1.0); // it grows with the hand that draws it
    float s = (along - first * _LineLength) / reach;
    if (s <= 0.0 || s >= 1.0) discard;
    float side = fract(own * 7.3) < 0.5 ? -1.0 : 1.0, open = tint.a;
    float size = full * clamp(reach / 20.0, 0.1, 1.0); // a short one is no leaf
    float leaf = pow(s, 0.9) * pow(1.0 - s, 1.35) * 4.1; // its belly lies before the middle
    float across = side * on.y - 0.3 * size * 4.0 * s * (1.0 - s) + 0.2 * size;
    if (abs(across) > 0.51 * size * leaf) discard; // most of its room is empty
    float broad = size * leaf * mix(0.02, 0.46, smoothstep(0.0, 0.9, open)) * (0.9 + 0.2 * noise(vec2(along * 0.13, own)));
    float v = across / max(broad, 0.001); // -1 and 1 are its borders

    float hair = 0.6 * noise(vec2(along * 0.05, across * 22.0 + own)) + 0.4 * noise(vec2(along * 0.16, across * 60.0 + own));
    float dry = 0.3 + 1.7 * smoothstep(0.1, 0.9, s) + 0.6 * (1.0 - open);
    float left = 1.0 - abs(v) - dry * smoothstep(0.25, 0.85, hair) * smoothstep(-0.95, -0.2, v);
    float drawn = clamp(left / max(fwidth(left), 0.02) + 0.5, 0.0, 1.0);

    // One border is as sharp as a blade, and white; on the other side lies the ink.
    float wet = smoothstep(-0.05, 0.05, v + 0.72 - 0.5 * smoothstep(0.7, 0.0, s) + 0.7 * (hair - 0.5));
    float deep = smoothstep(0.05, -0.05, abs(v - 0.25 + 0.5 * s) - 0.16 + 0.5 * (hair - 0.35)) * smoothstep(1.0, 0.3, s);
    float near = smoothstep(5.0, 2.0, fromHer()); // before her it is only light
    vec3 jade = tint.rgb / max(tint.a, 0.01) * (0.6 + 0.8 * hair);
    vec3 tone = mix(vec3(0.97, 0.97, 0.91), mix(jade, vec3(0.05, 0.08, 0.09), deep), wet * (1.0 - near));
    colour = vec4(tone, 1.0) * drawn * smoothstep(0.0, 0.12, open) * seen();
}
