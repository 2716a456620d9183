#include "line"

// A cut of the light ultima, through the night of `hush`: a stroke in the shape of a long leaf, with a sharp white edge. Its other side is jade,
// which runs dry along it. The cut closes as the alpha of the tint falls.
uniform float full = 1.0; // part of its usual width, from 0 to 1
const float runs = 0.1; // seconds until the stroke has reached the end of the line

void main() {
    vec2 on = onLine();
    float along = on.x, own = dot(_LineStart.zw, vec2(9.1, 5.3));
    float first = 0.03 + 0.05 * fract(own * 3.7), last = 0.97 - 0.08 * fract(own * 5.9);
    float reach = (last - first) * _LineLength * clamp(_LineTime / runs, 0.05, 1.0); // length that is drawn by now
    float s = (along - first * _LineLength) / reach;
    if (s <= 0.0 || s >= 1.0) discard;
    float side = fract(own * 7.3) < 0.5 ? -1.0 : 1.0, open = tint.a;
    float size = full * clamp(reach / 20.0, 0.1, 1.0); // short cuts are narrow
    float leaf = pow(s, 0.9) * pow(1.0 - s, 1.35) * 4.1; // widest before its middle
    float across = side * on.y - 0.3 * size * 4.0 * s * (1.0 - s) + 0.2 * size;
    if (abs(across) > 0.51 * size * leaf) discard; // saves time, because most of the quad is empty
    float broad = size * leaf * mix(0.02, 0.46, smoothstep(0.0, 0.9, open)) * (0.9 + 0.2 * noise(vec2(along * 0.13, own)));
    float v = across / max(broad, 0.001); // from -1 to 1 between its edges

    float hair = 0.6 * noise(vec2(along * 0.05, across * 22.0 + own)) + 0.4 * noise(vec2(along * 0.16, across * 60.0 + own));
    float dry = 0.3 + 1.7 * smoothstep(0.1, 0.9, s) + 0.6 * (1.0 - open);
    float left = 1.0 - abs(v) - dry * smoothstep(0.25, 0.85, hair) * smoothstep(-0.95, -0.2, v);
    float drawn = clamp(left / max(fwidth(left), 0.02) + 0.5, 0.0, 1.0);

    // One edge is as sharp as a blade, and white. The ink is on the other side.
    float wet = smoothstep(-0.05, 0.05, v + 0.72 - 0.5 * smoothstep(0.7, 0.0, s) + 0.7 * (hair - 0.5));
    float deep = smoothstep(0.05, -0.05, abs(v - 0.25 + 0.5 * s) - 0.16 + 0.5 * (hair - 0.35)) * smoothstep(1.0, 0.3, s);
    float near = smoothstep(5.0, 2.0, fromHer()); // no dark ink in front of the hero
    vec3 jade = tint.rgb / max(tint.a, 0.01) * (0.6 + 0.8 * hair);
    vec3 tone = mix(vec3(0.97, 0.97, 0.91), mix(jade, vec3(0.05, 0.08, 0.09), deep), wet * (1.0 - near));
    colour = vec4(tone, 1.0) * drawn * smoothstep(0.0, 0.12, open) * seen();
}
