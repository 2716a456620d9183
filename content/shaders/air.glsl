// Air lies before what is far away. Like the sky it is lightest near the ground, so that nothing tall stands paler than what is behind it.
uniform vec3 above;
uniform float pale;  // how much of it there is

vec3 airOf(vec3 low) { return mix(low, above, 0.9 * smoothstep(3.0, 25.0, place.y)); }

// Far away things have a lit side, where the paper is bare, and a dark one.
vec3 solidFar(float bare, float density) {
    return mix(mix(mix(paper, above, 0.4 - 0.25 * bare), ink, 1.0 - exp(-density)), airOf(paper), 0.5 * pale);
}
