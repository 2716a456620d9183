// Last step of bloom: adds the blurred light to the frame.
uniform float bloom; // strength of the bloom
void main() { colour = texture(picture, vec3(uv, 0)) * bloom; }
