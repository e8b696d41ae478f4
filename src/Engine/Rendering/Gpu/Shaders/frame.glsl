// What all shaders know of the picture being drawn; FrameData.cs fills it in the same order.
layout(std140) uniform Frame
{
    mat4 viewProjection;
    mat4 fromClip;
    mat4 sunView;
    vec4 eye;        // w: size of a shadow texel
    vec4 sunFrom;    // w: night
    vec4 sun;        // w: exposure
    vec4 sky;        // w: wet
    vec4 ground;     // w: strength of soft shade
    vec4 rim;        // w: fog density
    vec4 fog;        // w: metres before the fog
    vec4 sunGlow;    // w: clouds
    vec4 zenith;     // w: stars
    vec4 horizon;    // w: light characters get from the viewer
    vec4 cloudShade; // w: how far the clouds have gone
    vec4 cloudLight; // w: how far lamps are on at night
    vec4 sunDisc;
    vec4 skyAbove;   // outside a room's windows
    vec4 skyBelow;
    vec4 shadeFrom;  // w: cells in a metre
    vec4 shadeCells; // w: slices in a row of the sheet
    vec4 shadeSheet; // 1 / width, 1 / height, 1 when there is one, 1 / slices in a row
    vec4 picture;    // width, height, lamps, blobs
    vec4 lamps[16];  // w: 1 / range squared
    vec4 lampLight[16];
    vec4 blobs[16];  // w: 1 / radius squared
};

// Towards the moon, low over the sea.
const vec3 moon = vec3(0.1521, 0.1466, -0.9774);

// Film-like tone with plum blacks.
vec3 tone(vec3 light, vec2 at)
{
    vec2 off = at / picture.xy - 0.5;
    light *= sun.w * (1.0 - dot(off, off) * 0.42);
#ifdef FAST
    // The same curve to a hundredth, for a third of the work.
    vec3 root = sqrt(light);
    return (1.313337 * root + 0.365878 * light) / (1.0 + 0.397153 * root + 0.573097 * light);
#else
    return pow(1.0 - exp(-light * 1.25), vec3(1.0 / 2.2));
#endif
}
