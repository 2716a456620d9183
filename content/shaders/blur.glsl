// Second step of bloom: blurs the bright parts, into a texture with half of their width and height. Samples the middle, four points around it, and
// four more farther out.
void main() {
    vec2 pixel = 1.0 / vec2(textureSize(picture, 0).xy);
    vec3 sum = texture(picture, vec3(uv, 0)).rgb * 0.16;
    for (int y = -1; y <= 1; y += 2) for (int x = -1; x <= 1; x += 2) {
        sum += texture(picture, vec3(uv + 0.95 * vec2(x - y, x + y) * pixel, 0)).rgb * 0.12;
        sum += texture(picture, vec3(uv + 2.25 * vec2(x, y) * pixel, 0)).rgb * 0.09;
    }
    colour = vec4(sum, 1);
}
