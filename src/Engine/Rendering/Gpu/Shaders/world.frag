#ifdef BONES
#undef GRAIN // its place in a corner is taken by the bones
#endif
in vec3 spot;
in vec3 facing;
in vec4 at;
in vec3 paint;
in vec3 finish;
flat in vec2 sheets;
#ifdef GRAIN
flat in vec4 grain;
#endif
out vec4 result;
uniform sampler2DArray pictures;
uniform sampler2DShadow shadows;
uniform sampler2D shade;
uniform vec4 tint;
uniform vec4 nature; // 1 for characters, 1 for what shows its tint alone

// FAST is for machines without a graphics card, where every sample and every power counts, and branches not taken cost as much
// as others. BALANCED is for weak cards: softer shade from fewer looks, and lamps without highlights.
#ifdef FAST
#define sheet(place) textureLod(pictures, place, 0.0)

// exp(-x) for an x that seldom goes far beyond 1.
float fading(float x)
{
    return 1.0 / (1.0 + x * (1.0 + x * (0.5 + x * 0.167)));
}

vec3 inLight(vec3 c)
{
    return c * (c * (c * 0.305306 + 0.682171) + 0.012523);
}
#else
#define LAMPS
#define WET
#define sheet(place) texture(pictures, place)
#define fading(x) exp(-(x))

vec3 inLight(vec3 c)
{
    return pow(c, vec3(2.2));
}
#endif

#ifdef COUNTS
vec4 work = vec4(1.0, 0.0, 0.0, 0.0);
#define COUNT(kind) work.kind += 1.0
#else
#define COUNT(kind)
#endif

vec2 slice(vec3 cell, float level)
{
    // From its middle, since a whole number that is divided may come out just below the next.
    float row = floor((level + 0.5) * shadeSheet.w);
    vec2 corner = vec2((level - row * shadeCells.w) * shadeCells.x, row * shadeCells.z);
    return texture(shade, (corner + clamp(cell.xz, vec2(0.5), shadeCells.xz - 0.5)) * shadeSheet.xy).rg;
}

vec2 occupied(vec3 p)
{
    vec3 cell = (p - shadeFrom.xyz) * shadeFrom.w;
    float level = clamp(cell.y - 0.5, 0.0, shadeCells.y - 1.001);
#ifdef FAST
    // One slice is half the work of blending two. On walls neighbouring pixels take different ones, so that no step shows.
    vec2 odd = step(0.5, fract(gl_FragCoord.xy * 0.5));
    float share = 0.125 + 0.5 * abs(odd.x - odd.y) + 0.25 * odd.y;
    vec2 found = slice(cell, floor(level + (facing.y > 0.5 ? 0.5 : share)));
#else
    vec2 found = mix(slice(cell, floor(level)), slice(cell, floor(level) + 1.0), fract(level));
#endif
    // Beyond the known room there is no shade; fade out over its last cells.
    vec3 inside = min(cell, shadeCells.xyz - cell) / 3.0;
    return found * clamp(min(inside.x, min(inside.z, inside.y + 1.0)), 0.0, 1.0);
}

#ifdef GRAIN
// Waves that cross each other, bent by others, have no pattern that an eye finds.
float cloudy(vec3 p)
{
    return dot(sin(p), cos(p.yzx));
}

float roughness(float away)
{
    vec3 p = spot * grain.xyz;
    vec3 bent = p + 0.35 * sin(p.zxy * 2.3);
    // Fine grain would flicker where it is smaller than a pixel.
    return cloudy(bent * 4.1) + cloudy(bent * 31.0) * (1.0 - smoothstep(5.0, 13.0, away));
}
#endif

#ifdef SEA
// The sea mirrors the sky, the more the flatter one looks at it, and a low sun or the moon lies on it as a path.
vec3 seaLight(vec3 c, vec3 v, float away)
{
    float time = cloudShade.w * 250.0;
    vec2 p = spot.xz;
    // Long waves reach far, short ones only show near by.
    float near = 1.0 - smoothstep(14.0, 70.0, away), middle = 1.0 - smoothstep(50.0, 200.0, away);
    vec2 w = vec2(sin(p.x * 0.23 + p.y * 0.11 + time * 0.35), sin(p.y * 0.41 - p.x * 0.07 + time * 0.5)) * 0.8;
    w += middle * vec2(sin(p.x * 0.9 + 1.7 * sin(p.y * 0.7 + time * 0.3) + time * 0.4), sin(p.y * 1.7 + 1.3 * sin(p.x * 0.5) + time * 0.9));
    w += near * 0.7 * vec2(sin(p.x * 2.7 - p.y * 2.9 + time * 1.3), sin(p.y * 4.7 + p.x * 1.3 - time * 1.6));
    vec3 n = normalize(vec3(w.x * 0.030, 1.0, w.y * 0.050));
    vec3 r = reflect(-v, n);
    r.y = abs(r.y);
    float low = 1.0 - min(r.y * 1.5, 1.0);
    vec3 above = mix(horizon.rgb, zenith.rgb, 1.0 - low * low);
    float flatness = 1.0 - max(dot(n, v), 0.0);
    c = mix(c, above, min(0.04 + 0.9 * flatness * flatness * flatness, 0.75));
    float night = zenith.w;
    vec3 source = night > 0.5 ? moon : sunDisc.xyz;
    float ahead = dot(r.xz, source.xz), across = (r.x * source.z - r.z * source.x) / max(ahead, 0.02);
    float path = exp(-across * across * 90.0) * step(0.0, ahead) * (1.0 - smoothstep(0.05, 0.5, r.y));
    path *= 0.12 + 2.2 * smoothstep(0.25, 0.95, w.x * 0.4 + w.y * 0.55);
    vec3 shine = night > 0.5 ? vec3(0.42, 0.45, 0.56) * (night * 2.0 - 1.0) : sunGlow.rgb * 0.9 * (1.0 - smoothstep(0.12, 0.5, source.y)) * (1.0 - night * 2.0);
    return c + shine * path;
}
#endif

float sunlit(vec3 p, vec3 n, float towards)
{
    // Off the surface by more than a texel, or the surface would dot itself with shadow.
    vec3 c = (sunView * vec4(p + n * (eye.w * 51.0 * (1.5 - towards)), 1.0)).xyz * 0.5 + 0.5;
    vec2 rimDistance = 0.5 - abs(c.xy - 0.5);
    if (min(rimDistance.x, rimDistance.y) < 0.002 || c.z > 1.0)
        return 1.0;
#ifdef FAST
    return texture(shadows, vec3(c.xy, c.z - 0.0005));
#else
    // Each look blends four points, so that these four make a soft edge.
    vec3 off = vec3(eye.w, -eye.w, 0.0005);
    return 0.25 * (texture(shadows, c - off.xxz) + texture(shadows, c - off.xyz) + texture(shadows, c - off.yxz) + texture(shadows, c - off.yyz));
#endif
}

void main()
{
    float night = sunFrom.w;
#if defined(FAST) && defined(LAMPS)
    // The pictures of the night come all at once, since blending them would take a second look everywhere.
    vec4 texel = sheet(night > 0.5 ? vec3(at.zw, sheets.y) : vec3(at.xy, sheets.x));
#else
    vec4 texel = sheet(vec3(at.xy, sheets.x));
#endif
#if defined(LAMPS) && !defined(FAST)
    if (night > 0.0 && any(notEqual(at.xy, at.zw)))
        texel = mix(texel, sheet(vec3(at.zw, sheets.y)), night);
#endif
    vec3 albedo = inLight(paint * tint.rgb * (1.0 - texel.a) + texel.rgb);
    vec3 n = normalize(facing), v = eye.xyz - spot;
    float nearness = inversesqrt(dot(v, v)), away = dot(v, v) * nearness;
    v *= nearness;
#ifdef GRAIN
    if (grain.w > 0.0)
        albedo *= 1.0 + grain.w * (0.9 + albedo.g) * roughness(away); // bright surfaces lose half of it again in the tone
#endif
    // What glows more by night is a lamp.
    float glow = mix(finish.x, finish.z * (finish.z > finish.x ? cloudLight.w : 1.0), night), gloss = finish.y;
#ifdef SEA
    bool isSea = gloss > 1.5;
    gloss -= isSea ? 2.0 : 0.0;
#endif
    float towards = dot(n, sunFrom.xyz), frontal = max(dot(n, v), 0.0);

    float ao = 1.0;
    if (shadeSheet.z > 0.0)
    {
#if defined(FAST) || defined(BALANCED)
        vec2 around = occupied(spot + n * 0.3);
        float near = around.r + 0.06, wide = around.g - 0.03;
#else
        float near = occupied(spot + n * 0.16).r, wide = occupied(spot + n * 0.55).g;
#endif
        ao = fading((max(near - 0.30, 0.0) * 1.5 + max(wide - 0.22, 0.0) * 1.4) * ground.w);
    }
    if (n.y > 0.5)
        for (int i = 0; i < int(picture.w); i++)
        {
            COUNT(a);
            vec3 d = spot - blobs[i].xyz;
            float q = dot(d.xz, d.xz) * blobs[i].w;
            if (q < 5.0)
                ao *= 1.0 - 0.55 * fading(q) * (1.0 - smoothstep(0.0, 0.25, abs(d.y)));
        }

    float shadow = sunlit(spot, n, max(towards, 0.0));
    float wrapped = clamp((towards + 0.3) / 1.3, 0.0, 1.0);
    float lit = mix(wrapped * wrapped, smoothstep(0.02, 0.42, towards), 0.5) * mix(1.0, shadow, smoothstep(-0.15, 0.1, towards));
    vec3 shadeTint = mix(vec3(0.42, 0.25, 0.40), vec3(1.0), ao) * mix(ao, 1.0, 0.35);
    vec3 light = mix(ground.rgb, sky.rgb, n.y * 0.5 + 0.5) * shadeTint + sun.rgb * lit * mix(1.0, ao, 0.3);
    // The edge between light and shade turns coral.
    light += sun.rgb * vec3(1.0, 0.32, 0.22) * 0.4 * lit * (1.0 - lit);
    light += nature.x * horizon.w * vec3(1.0, 0.90, 0.82) * (0.45 + 0.55 * frontal) * mix(ao, 1.0, 0.5);

#if defined(FAST) && defined(LAMPS)
    // Neither the moon nor what sun comes into a room leaves highlights worth their work.
    vec3 shine = vec3(0.0);
#else
    // The duller a surface, the wider its highlights.
    float sharpness = mix(3.0, 22.5, gloss);
    vec3 mirror = reflect(-v, n);
    vec3 shine = sun.rgb * exp(sharpness * (dot(mirror, sunFrom.xyz) - 1.0)) * shadow * step(0.0, towards);
#endif
#if defined(FAST) && defined(LAMPS)
    vec3 lamplight = vec3(0.0);
    for (int i = 0; i < int(picture.z); i++)
    {
        vec3 d = lamps[i].xyz - spot;
        float far = dot(d, d), q = far * lamps[i].w, reach = max(1.0 - q, 0.0);
        lamplight += lampLight[i].rgb * (max(dot(n, d) * inversesqrt(far) + 0.35, 0.0) * reach * reach / (1.0 + 6.0 * q));
    }
    light += lamplight * (mix(ao, 1.0, 0.4) / 1.35);
#elif defined(LAMPS)
    for (int i = 0; i < int(picture.z); i++)
    {
        vec3 d = lamps[i].xyz - spot;
        COUNT(a);
        float far = dot(d, d), q = far * lamps[i].w;
        if (q < 1.0)
        {
            COUNT(g);
            float reach = (1.0 - q) * (1.0 - q) / (1.0 + 6.0 * q);
            vec3 l = d * inversesqrt(far);
            light += lampLight[i].rgb * clamp((dot(n, l) + 0.35) / 1.35, 0.0, 1.0) * reach * mix(ao, 1.0, 0.4);
#ifndef BALANCED
            shine += lampLight[i].rgb * exp(sharpness * (dot(mirror, l) - 1.0)) * reach;
#endif
        }
    }
#endif

    float edge = (1.0 - frontal) * (1.0 - frontal);
    edge *= edge;
    vec3 c = albedo * light;
    c += rim.rgb * edge * ao * (0.35 + 0.65 * max(n.y + 0.3, 0.0)) * mix(0.25, 1.0, lit + 0.2) * (0.3 + albedo);
#ifdef SEA
    if (isSea)
        c = seaLight(c, v, away);
#endif
#ifdef WET
    if (sky.w > 0.0 && n.y > 0.9 && gloss > 0.25)
    {
        // Wet stones show each lamp as an upright streak.
        vec3 r = reflect(-v, normalize(n + vec3(0.0, 1.5, 0.0)));
        float slope = 1.0 / max(length(r.xz), 0.02);
        vec2 way = r.xz * slope;
        slope *= r.y;
        vec3 mirrored = vec3(0.0);
        for (int i = 0; i < int(picture.z); i++)
        {
            COUNT(a);
            vec3 d = lamps[i].xyz - spot;
            float along = dot(d.xz, way), across = d.x * way.y - d.z * way.x;
            float width = 0.16 + 0.05 * along;
#ifdef FAST
            float above = d.y - slope * along;
            across /= width;
            // exp() of it, nearly.
            float faint = across * across + above * above * 0.55 + along * 0.07;
            faint = 1.0 + faint * (0.25 + faint * 0.03125);
            faint *= faint;
            mirrored += lampLight[i].rgb * (step(0.0, along) / (faint * faint));
#else
            // Most lamps lie beside the line of sight.
            if (along > 0.0 && abs(across) < width * 2.4)
            {
                COUNT(b);
                float above = d.y - slope * along;
                across /= width;
                mirrored += lampLight[i].rgb * exp(-across * across - above * above * 0.55 - along * 0.07);
            }
#endif
        }
        c += mirrored * sky.w * gloss * (0.22 + edge * 1.6) * ao;
    }
#endif
    c += shine * gloss * 0.55 * ao + gloss * edge * sky.rgb * 0.7 * ao;
    c = mix(c, albedo * glow * 2.2, min(glow, 1.0) * 0.85);

    float haze = 1.0 - fading(max(away - fog.w, 0.0) * rim.w);
    haze *= mix(1.0, fading(max(spot.y, 0.0) * 0.02), 0.6);
    float sunward = max(dot(-v, sunFrom.xyz), 0.0);
    sunward *= sunward * sunward;
    c = mix(c, mix(fog.rgb, sunGlow.rgb, sunward * sunward * 0.7), haze);

    c = tone(c, gl_FragCoord.xy);
    float luma = dot(c, vec3(0.3, 0.6, 0.1));
    c = mix(vec3(luma), c, 1.14);
    c = mix(c, c * c * (3.0 - 2.0 * c), 0.22);
    result = vec4(mix(c + (1.0 - luma) * (1.0 - luma) * vec3(0.022, 0.004, 0.034), tint.rgb, nature.y), 1.0);
#ifdef COUNTS
    result = work / 255.0;
#endif
}
