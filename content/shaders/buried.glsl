// A painted thing that lies in dark earth: only its light shows there, as a dry brush leaves it, and further down all of it is lost.
uniform float level; // of the floor above it

void main() {
    vec4 found = texture(picture, vec3(uv, page));
    if (found.a == 0.0) discard;
    vec3 seen = found.rgb / found.a;
    float light = smoothstep(0.3, 0.95, seen.r), depth = level - place.y;
    float hair = 0.6 * noise(place * vec2(0.5, 4.5)) + 0.4 * noise(place * vec2(1.3, 13.0));
    float clear = 1.9 * noise(place * vec2(0.11, 0.3) + seed) + 0.75 - 0.06 * depth;
    float left = clamp(4.0 * (clear - hair), 0.0, 1.0) * smoothstep(7.4, 3.4, depth) * found.a;
    vec3 hue = seen / max(seen.r, 0.1);
    colour = vec4(mix(ink, paper * hue, 0.06 + (0.86 - 0.3 * hue.b) * light) * left, left); // embers shine by themselves
}
