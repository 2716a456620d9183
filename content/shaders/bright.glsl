// First step of bloom: copies only the bright parts of the frame, to a texture with a quarter of its width and height.
uniform float from; // brightness above which light spreads, from 0 to 1
void main() {
    vec2 pixel = 1.0 / vec2(textureSize(picture, 0).xy);
    vec3 sum = 0.5 * (texture(picture, vec3(uv - pixel, 0)).rgb + texture(picture, vec3(uv + pixel, 0)).rgb);
    float brightest = max(sum.r, max(sum.g, sum.b));
    colour = vec4(sum * smoothstep(from, 1.0, brightest), 1);
}
