// Wet ink that sinks into the paper, as far as the tint has faded: thin places are gone first, the border where it has gathered last.
void main() {
    vec4 found = texture(picture, vec3(uv, page));
    float faded = 1.0 - tint.a, gone = 1.2 * faded * faded;
    vec2 pixel = uv * pictureSize;
    float grain = 0.65 * noise(pixel * 0.09) + 0.35 * noise(pixel * 0.33), there = found.a * (0.5 + 0.7 * grain);
    colour = found * vec4(tint.rgb / max(tint.a, 0.001), 1) * smoothstep(gone - 0.12, gone + 0.03, there) * mix(0.55, 1.0, tint.a) * seen();
}
