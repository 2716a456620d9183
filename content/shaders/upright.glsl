#include "air"
#include "marks"

// What carries a roof is drawn with long pulls of a loaded brush: wet in its shadow, and dry before they reach the light. Its foot is lost in mist.
uniform float mist;

// What the hairs of the brush leave that is pulled along p.x: closed where it has ink, long threads with bare paper between them where it runs dry.
// load: 1 wet, 0 dry.
float pull(vec2 p, float load) {
    float hair = 0.35 * noise(vec2(p.x * 0.07, p.y * 4.0)) + 0.4 * noise(vec2(p.x * 0.13, p.y * 11.0)) + 0.25 * noise(vec2(p.x * 0.2, p.y * 27.0));
    return smoothstep(-0.04, 0.04, load - hair) * (1.15 - 0.5 * hair);
}

// A line along a border, so thick where the brush is pressed. inside: how far inside of it this is.
float along(float inside, float thick) { return sharp(thick - inside) * clamp(thick / pixel - 1.0, 0.0, 1.0); }

// up: from the foot, in heights of the whole.
void stand(float up, float inside, float density) {
    float clear = smoothstep(0.0, mist + 0.001, up + 0.25 * (cloud(place * vec2(0.1, 0.25) + seed) - 0.5));
    colour = vec4(solidFar(1.0, density), 1.0) * sharp(inside) * clear;
}
