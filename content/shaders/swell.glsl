#include "line"

// A thread of light, drawn taut across the night: a few hairs of bare paper. Before the cut it swells, and trembles.
uniform float thin = 0.1;               // the part of the whole width with which it begins
uniform float swells;                   // seconds until it is full; without them it stays thin
uniform vec4 halo = vec4(0.86, 0.97, 0.91, 1);
const vec3 jade = vec3(0.1, 0.46, 0.41);
const float runs = 0.35;                // seconds until it has come to the end

void main() {
    vec2 on = onLine();
    if (abs(on.y) > 0.25) discard;
    float along = on.x, part = along / _LineLength, own = dot(_LineStart.zw, vec2(9.1, 5.3));
    float since = _LineTime - runs * part;
    float full = swells > 0.0 ? clamp(since / (swells - runs * part), 0.0, 1.0) : 0.0;
    float leaf = swells > 0.0 ? sqrt(max(4.0 * part * (1.0 - part), 0.0)) : 1.0;
    float width = mix(0.45 * thin, 0.17, full * full * full) * mix(1.0, leaf, full);
    float across = on.y + 0.035 * full * full * leaf * sin(0.55 * along + 70.0 * _LineTime);
    float pixel = max(fwidth(across), 0.001), grain = mix(5.0, 2.6, full) / (width + 0.05); // hairs finer than the screen would be rows of dots
    float hair = mix(noise(vec2(along * 0.22, across * grain + own)), 0.5, smoothstep(0.3, 0.7, grain * pixel));
    float inner = width * (0.25 + noise(vec2(along * 0.16, own)) + 0.3 * (noise(vec2(along * 1.1, sign(across) + own)) - 0.5)) - abs(across);
    float body = clamp(inner / pixel + 0.5, 0.0, 1.0) * smoothstep(0.2 - 0.1 * full, 0.5 - 0.2 * full, hair);
    float there = smoothstep(0.0, 0.08, since) * tint.a * smoothstep(1.9, 3.2, fromHer());
    float wet = full * smoothstep(0.1, 0.3, across / width * (fract(own * 7.3) < 0.5 ? -1.0 : 1.0) + 0.8 * (hair - 0.5)); // one side is ink already
    colour = vec4(mix(halo.rgb, jade, wet), 1.0) * body * there * mix(0.75, 1.0, full) * seen();
}
