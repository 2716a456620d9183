// Draws a texture as a thin wash of a broad brush: its bristles are visible, and some paper stays bare.
void main() {
    vec2 pixel = rotated(uv * pictureSize, 0.5);
    float hairs = 0.7 * noise(pixel * vec2(0.012, 0.05)) + 0.3 * noise(pixel * vec2(0.03, 0.22));
    colour = texture(picture, vec3(uv, page)) * tint * (0.3 + 1.5 * smoothstep(0.25, 0.75, hairs)) * seen();
}
