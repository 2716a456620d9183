// Wet ink that sinks into the paper, as far as the tint has faded: thin places are gone first, the border where it has gathered last.
void main() {
    vec4 found = texture(picture, vec3(uv, page));
    float faded = 1.0 - tint.a, gone = 1.2 * faded * faded;
    float there = found.a + 0.14 * (noise(uv * pictureSize * 0.09) - 0.5);
    colour = found * vec4(tint.rgb / max(tint.a, 0.001), 1) * smoothstep(gone - 0.2, gone + 0.06, there) * mix(0.35, 1.0, tint.a) * seen();
}
