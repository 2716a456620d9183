#include "line"

// A thread of light along a line, made of a few bristles of bare paper. It telegraphs a cut (`cut`): shortly before that it gets thicker and
// trembles.
uniform float thin = 0.1; // thickness at the beginning, relative to the line's width
uniform float swells; // seconds until it has its full thickness; at 0 it stays thin
uniform vec4 halo = vec4(0.86, 0.97, 0.91, 1); // colour of the light
const vec3 jade = vec3(0.1, 0.46, 0.41);
const float runs = 0.35; // seconds until the thread has reached the end of the line

void main() {
    vec2 on = onLine();
    if (abs(on.y) > 0.25) discard;
    float along = on.x, part = along / _LineLength, own = dot(_LineStart.zw, vec2(9.1, 5.3));
    float since = _LineTime - runs * part;
    float full = swells > 0.0 ? clamp(since / (swells - runs * part), 0.0, 1.0) : 0.0;
    float leaf = swells > 0.0 ? sqrt(max(4.0 * part * (1.0 - part), 0.0)) : 1.0;
    float width = mix(0.45 * thin, 0.17, full * full * full) * mix(1.0, leaf, full);
    float across = on.y + 0.035 * full * full * leaf * sin(0.55 * along + 70.0 * _LineTime);
    // Bristles thinner than a pixel would be rows of dots.
    float pixel = max(fwidth(across), 0.001), grain = mix(5.0, 2.6, full) / (width + 0.05);
    float hair = mix(noise(vec2(along * 0.22, across * grain + own)), 0.5, smoothstep(0.3, 0.7, grain * pixel));
    float inner = width * (0.25 + noise(vec2(along * 0.16, own)) + 0.3 * (noise(vec2(along * 1.1, sign(across) + own)) - 0.5)) - abs(across);
    float body = clamp(inner / pixel + 0.5, 0.0, 1.0) * smoothstep(0.2 - 0.1 * full, 0.5 - 0.2 * full, hair);
    float there = smoothstep(0.0, 0.08, since) * tint.a * smoothstep(1.9, 3.2, fromHer());
    // One side already turns into ink.
    float wet = full * smoothstep(0.1, 0.3, across / width * (fract(own * 7.3) < 0.5 ? -1.0 : 1.0) + 0.8 * (hair - 0.5));
    colour = vec4(mix(halo.rgb, jade, wet), 1.0) * body * there * mix(0.75, 1.0, full) * seen();
}
