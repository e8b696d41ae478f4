#ifdef BONES
#undef GRAIN // its place in a corner is taken by the bones
#endif
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 normal;
layout(location = 2) in vec4 place;   // on the sheet by day, by night
layout(location = 3) in vec4 colour;  // w: sheet
layout(location = 4) in vec4 surface; // glow, gloss, night glow, night sheet
uniform mat4 world;
layout(location = 5) in vec4 joints;  // bone, other bone, its share, gloss when wet
#ifdef BONES
uniform vec4 bones[192];
uniform vec4 ownPicture;              // left, top, width, height
uniform vec4 ownSheet;
#endif
#ifdef HULL
uniform vec4 hull;                    // pixels, colour
#endif
#ifdef DEPTH
#ifdef EYE
#define clip viewProjection
#else
#define clip sunView
#endif
#else
#define clip viewProjection
out vec3 spot;
out vec3 facing;
out vec4 at;
out vec3 paint;
out vec3 finish;
flat out vec2 sheets;
#ifdef GRAIN
flat out vec4 grain; // how often it changes in a metre, and its strength
#endif
#endif

invariant gl_Position;

void main()
{
    vec4 p = vec4(position, 1.0);
    vec3 n = normal.xyz;
#ifdef BONES
    int a = int(joints.x) * 3, b = int(joints.y) * 3;
    float share = joints.z / 255.0;
    vec4 r0 = mix(bones[a], bones[b], share), r1 = mix(bones[a + 1], bones[b + 1], share), r2 = mix(bones[a + 2], bones[b + 2], share);
    p = vec4(dot(r0, p), dot(r1, p), dot(r2, p), 1.0);
    n = vec3(dot(r0.xyz, n), dot(r1.xyz, n), dot(r2.xyz, n));
#endif
    p = world * p;
    gl_Position = clip * p;
#ifndef DEPTH
    n = mat3(world) * n;
#ifdef HULL
    vec2 out2 = (viewProjection * vec4(normalize(n), 0.0)).xy * picture.xy;
    gl_Position.xy += normalize(out2 + vec2(1e-6)) * hull.x * 2.0 / picture.xy * gl_Position.w;
#endif
    spot = p.xyz;
    facing = n;
    at = place;
    paint = colour.rgb;
    finish = vec3(surface.x * 2.008, mix(surface.y, joints.w / 255.0, min(sky.w, 1.0)), surface.z * 2.008);
    sheets = floor(vec2(colour.a, surface.a) * 255.0 + 0.5);
#ifdef GRAIN
    // What has no bones tells its kind in the place of a bone's share; Grain.cs has the names.
    grain = joints.z < 0.5 ? vec4(0.0)
        : joints.z < 1.5 ? vec4(1.0, 1.0, 1.0, 0.021)
        : joints.z < 2.5 ? vec4(0.16, 1.0, 1.7, 0.040)
        : joints.z < 3.5 ? vec4(0.22, 1.0, 0.9, 0.075)
        : vec4(1.4, 1.4, 1.4, 0.055);
#endif
#ifdef SEA
    // A bone of this number says that it is water, which the fragments read from a gloss above 1.
    finish.y += 2.0 * step(254.5, joints.y);
#endif
#ifndef BONES
    // The one below it says that the sky outside is seen, as bright as it is there whatever glow the view has.
    if (joints.y > 253.5 && joints.y < 254.5)
    {
        float shine = mix(finish.x, finish.z, sunFrom.w);
        paint = pow(min(mix(skyBelow.rgb, skyAbove.rgb, colour.r) / (0.55 + 1.45 * shine * shine), vec3(1.0)), vec3(1.0 / 2.2));
    }
#endif
#ifdef BONES
    if (sheets.x > 254.5)
    {
        at = ownPicture.xyxy + place * ownPicture.zwzw;
        sheets = ownSheet.xx;
    }
#endif
#endif
}
