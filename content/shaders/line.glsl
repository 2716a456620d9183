#include "hero"

// For lines that are drawn during gameplay. The component LineRendererShaderHelper sets the uniforms that begin with _Line.

// _LineLength: length in world units. _LineTime: seconds since the line was enabled.
uniform float _LineLength, _LineTime;
uniform vec4 _LineStart; // x, y: start of the line in world units; z, w: its direction, of length 1
uniform float wide = 1.0; // width of the line in world units

// Returns the distance from the start of the line in world units, and the position across it, from -1 to 1 between its edges.
vec2 onLine() {
    vec2 from = place - _LineStart.xy;
    return vec2(dot(from, _LineStart.zw), dot(from, vec2(-_LineStart.w, _LineStart.z)) / wide * 2.0);
}
