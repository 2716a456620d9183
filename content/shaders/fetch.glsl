// A finished picture of the whole view, pixel for pixel.
void main() {
    vec2 size = vec2(textureSize(picture, 0).xy);
    colour = texelFetch(picture, ivec3(min(uv * size, size - 1.0), page), 0);
}
