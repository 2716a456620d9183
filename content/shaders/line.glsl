#include "hero"

// A line that play draws from one place to another, and what is known of it.
uniform float _LineLength, _LineTime;
uniform vec4 _LineStart;    // its place, and the way it runs
uniform float wide = 1.0;   // the whole width

// Units from its beginning, and how far aside of its middle: -1 and 1 are its borders.
vec2 onLine() {
    vec2 from = place - _LineStart.xy;
    return vec2(dot(from, _LineStart.zw), dot(from, vec2(-_LineStart.w, _LineStart.z)) / wide * 2.0);
}
