// Painted things of a place. Those in the distance lose their feet in mist.
uniform float lost = -1e9; // nothing is seen below this height
uniform float over = 1.0;  // ... and all of them so far above it
void main() {
    vec4 found = texture(picture, vec3(uv, page));
    found.rgb = mix(found.rgb, fill.rgb * found.a, fill.a);
    colour = found * tint * smoothstep(0.0, 1.0, (place.y - lost) / over + 0.25 * (cloud(place * vec2(0.3, 0.8)) - 0.5));
}
