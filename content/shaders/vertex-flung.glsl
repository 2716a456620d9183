// Looks for the pale part of his mask: its middle, and how far it reaches. A hood round it is as black as he is. Whoever has none is kept whole.
uniform sampler2DArray picture;
uniform vec4 shown, face;
flat out vec3 pale;

void main() {
    stand();
    vec4 sum = vec4(0.0); // how much, where, and how far from the corner, squared
    for (int y = 0; y < 24; y++) for (int x = 0; x < 24; x++) {
        vec2 at = (vec2(x, y) + 0.5) / 24.0;
        sum += step(0.6, textureLod(picture, vec3(at, cornerPage + 1.0), 0.0).g) * vec4(1.0, at, dot(at, at));
    }
    vec3 mean = sum.yzw / max(sum.x, 1.0);
    pale = sum.x < 1.0 ? vec3(face.xy, 0.0)
        : vec3(shown.xy + shown.zw * vec2(mean.x, 1.0 - mean.y), shown.z * sqrt(max(mean.z - dot(mean.xy, mean.xy), 0.001)));
}
