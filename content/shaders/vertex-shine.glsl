// Where no light falls there is nothing to draw: such a quad shrinks to a point. Its tint holds its borders in the picture of the light.
uniform sampler2DArray picture;

void main() {
    stand();
    vec3 most = vec3(0.0);
    for (int y = 0; y <= 4; y++) for (int x = 0; x <= 4; x++)
        most = max(most, textureLod(picture, vec3(mix(cornerTint.xy, cornerTint.zw, vec2(x, y) / 4.0), 0), 0.0).rgb);
    if (most == vec3(0.0)) gl_Position = vec4(2.0, 2.0, 0.0, 1.0);
}
