// A line round a figure that separates it from dark things behind it. Its width is even, and its outer edge soft.
// fill: colour of the line; the lower its alpha, the more gaps the line has, as on enemies.
void main() {
    // Mipmap level. In this blurred texture, all outlines are extended by the same distance.
    const float coarser = 3.2;
    float near = texture(picture, vec3(uv, page), coarser).a;
    float left = smoothstep(-0.05, 0.05, fill.a - 0.94 * noise(uv * pictureSize * 0.01));
    colour = vec4(fill.rgb, 1.0) * 0.9 * smoothstep(0.1, 0.9, near) * left * tint * seen();
}
