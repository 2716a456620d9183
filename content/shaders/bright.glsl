// What is bright enough to spread its light, at a quarter of the size.
uniform float from;
void main() {
    vec2 pixel = 1.0 / vec2(textureSize(picture, 0).xy);
    vec3 sum = vec3(0);
    for (int y = -1; y <= 1; y += 2) for (int x = -1; x <= 1; x += 2)
        sum += texture(picture, vec3(uv + vec2(x, y) * pixel, 0)).rgb * 0.25;
    float brightest = max(sum.r, max(sum.g, sum.b));
    colour = vec4(sum * smoothstep(from, 1.0, brightest), 1);
}
