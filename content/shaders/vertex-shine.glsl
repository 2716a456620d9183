// Skips quads on which no bloom falls, by moving all their vertices to one point outside of the screen.
// tint: left, top, right and bottom edge of the quad in the texture of the blurred light, from 0 to 1.
uniform sampler2DArray picture;

void main() {
    stand();
    vec3 most = vec3(0.0);
    for (int y = 0; y <= 4; y++) for (int x = 0; x <= 4; x++)
        most = max(most, textureLod(picture, vec3(mix(cornerTint.xy, cornerTint.zw, vec2(x, y) / 4.0), 0), 0.0).rgb);
    if (most == vec3(0.0)) gl_Position = vec4(2.0, 2.0, 0.0, 1.0);
}
