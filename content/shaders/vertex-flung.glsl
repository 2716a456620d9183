// Where tongues of ink begin: at the border of whoever fell, on the side away from the blow. One above the other; three of eight places stay empty.
uniform sampler2DArray picture;
uniform vec4 way;         // his middle, and which way the blow went
uniform vec4 shown;       // what his picture shows
uniform float size, own;
flat out vec4 tongues[8]; // where it begins, how far it reaches and half its width

const float reaches[8] = float[](0.0, 0.66, 0.0, 1.0, 0.4, 0.84, 0.0, 0.55);

float chance(int i) { return fract(43758.5 * sin(12.9898 * float(i) + 78.233 * own)); }

bool isPainted(vec2 p) {
    vec2 at = (way.xy + p.x * way.zw + p.y * vec2(-way.w, way.z) - shown.xy) / shown.zw;
    return clamp(at, 0.0, 1.0) == at && textureLod(picture, vec3(at.x, 1.0 - at.y, cornerPage), 0.0).a > 0.5;
}

void main() {
    stand();
    for (int i = 0; i < 8; i++) {
        vec2 root = vec2(3.0, 0.425 * (float(i) + chance(i)) - 1.7);
        while (root.x > -2.0 && !isPainted(size * root)) root.x -= 0.15;
        float reach = reaches[(i + 3 * int(own)) % 8] * (1.0 - 0.3 * abs(root.y)) * mix(0.85, 1.15, chance(i + 20));
        tongues[i] = vec4(size * root, vec2(root.x > -2.0 ? 8.5 * reach : 0.0, mix(0.12, 0.34, reach)) * min(size, 1.3));
    }
}
