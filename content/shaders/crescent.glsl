#include "line"

// A flying cut: one brush stroke across the direction of its flight, wet at its lower end and dry at its upper one, with a front edge of bare paper.
uniform float echoes; // number of fainter copies that follow it

// Returns the colour of one crescent. s: from 0 at its lower end to 1 at its upper end; behind: distance behind its front edge in world units; thick:
// thickness, relative to the line's width; dry: dryness of the brush, from 0 to 1.
vec4 crescent(float s, float behind, float thick, float dry) {
    float breadth = thick * wide * pow(s, 0.7) * pow(1.0 - s, 0.95) * 3.1, v = behind / max(breadth, 0.001);
    if (v < 0.0 || v > 1.0) return vec4(0);
    float hair = 0.6 * noise(vec2(s * wide * 0.28, behind * 9.0 + dry * 20.0)) + 0.4 * noise(vec2(s * wide * 0.9, behind * 25.0 + dry * 20.0));
    float left = 1.0 - v - (0.25 + dry + 0.8 * smoothstep(0.3, 1.0, s)) * hair * smoothstep(0.05, 0.7, v);
    float drawn = clamp(left / max(fwidth(left), 0.02) + 0.5, 0.0, 1.0);
    float wet = smoothstep(-0.06, 0.06, v - 0.2 + 0.35 * (hair - 0.5));
    float deep = smoothstep(0.06, -0.06, abs(v - 0.42) - 0.13 + 0.45 * (1.0 - hair) * s);
    vec3 jade = tint.rgb / max(tint.a, 0.01) * (0.65 + 0.7 * hair);
    return vec4(mix(vec3(0.97, 0.97, 0.91), mix(jade, vec3(0.05, 0.08, 0.09), deep * (1.0 - dry)), max(wet, dry)), 1.0) * drawn;
}

void main() {
    vec2 on = onLine();
    if (abs(on.y) >= 1.0) discard;
    float s = 0.5 + 0.5 * on.y, behind = _LineLength - 0.42 * wide * on.y * on.y - on.x;
    vec4 all = crescent(s, behind, 0.3, 0.0);
    for (float i = 1.0; i <= echoes; i++) {
        float t = 0.5 + 0.5 * (on.y + 0.1 * i) / (1.0 - 0.22 * i); // copies are shorter and lower
        if (t > 0.0 && t < 1.0) all += (1.0 - all.a) * crescent(t, behind - (0.2 + 0.13 * i * i) * wide, 0.1 / i, 0.35);
    }
    colour = all * tint.a * seen();
}
