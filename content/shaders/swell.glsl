#include "line"

// Ink that runs along a line and swells until it is full, with a light behind it that shows at its borders. At last the light breaks through.
uniform float thin = 0.1;               // the part of the whole width with which it begins
uniform float swells;                   // seconds until it is full; without them it stays thin
uniform vec4 halo = vec4(0.86, 0.97, 0.91, 1);
const float runs = 0.35;                // seconds until it has come to the end

void main() {
    vec2 on = onLine();
    float along = on.x, across = on.y;
    float own = dot(_LineStart, vec4(1.7, 2.3, 9.1, 5.3));
    float since = _LineTime - runs * along / _LineLength;
    float full = swells > 0.0 ? clamp(since / (swells - runs * along / _LineLength), 0.0, 1.0) : 0.0;
    float width = mix(thin, 0.74, full * full) * (0.45 + 0.8 * noise(vec2(along * 0.12, own)));
    across += (1.6 * thin + 0.15 * full) * (noise(vec2(along * 0.07, own + 4.0)) - 0.5);
    float hairs = noise(vec2(along * 0.10, across * 8.0 / (width + 0.3) + own)), border = noise(vec2(along * 0.7, across > 0.0 ? own : own + 20.0));
    float inner = width * (1.0 - 0.45 * border * (0.4 + hairs)) - abs(across), soft = 0.02 + 0.08 * width;
    float body = smoothstep(0.0, soft, inner);
    float off = (across + 0.3 * (noise(vec2(along * 0.5, own + 8.0)) - 0.5)) / (0.015 + 0.07 * full * hairs);
    float crack = smoothstep(0.6, 0.95, full) * exp(-off * off);
    float light = min(exp(-abs(inner) / (soft + 0.05)) * (0.45 + 0.6 * hairs) * (1.0 - 0.5 * body) + crack, 1.0);
    float there = smoothstep(0.0, 0.08, since) * smoothstep(0.0, 0.4, _LineLength - along) * tint.a * smoothstep(1.9, 2.5, fromHer());
    float cover = max(body, light) * there;
    colour = vec4(mix(tint.rgb / max(tint.a, 0.01), halo.rgb, light) * cover, cover * (0.4 + 0.6 * body)) * seen();
}
