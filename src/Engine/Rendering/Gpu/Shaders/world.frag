in vec3 spot;
in vec3 facing;
in vec4 at;
in vec3 paint;
in vec3 finish;
flat in vec2 sheets;
out vec4 result;
uniform sampler2DArray pictures;
uniform sampler2DShadow shadows;
uniform sampler2D shade;
uniform vec4 tint;
uniform vec4 nature; // 1 for characters

// Without a graphics card every sample and every power counts, and branches not taken cost as much as others.
#ifdef FAST
#define sheet(place) textureLod(pictures, place, 0.0)

vec3 inLight(vec3 c)
{
    return c * (c * (c * 0.305306 + 0.682171) + 0.012523);
}
#else
#define LAMPS
#define WET
#define sheet(place) texture(pictures, place)

vec3 inLight(vec3 c)
{
    return pow(c, vec3(2.2));
}
#endif

vec2 slice(vec3 cell, float level)
{
    // From its middle, since a whole number that is divided may come out just below the next.
    float row = floor((level + 0.5) / shadeCells.w);
    vec2 corner = vec2((level - row * shadeCells.w) * shadeCells.x, row * shadeCells.z);
    return texture(shade, (corner + clamp(cell.xz, vec2(0.5), shadeCells.xz - 0.5)) / shadeSheet.xy).rg;
}

vec2 occupied(vec3 p)
{
    vec3 cell = (p - shadeFrom.xyz) / shadeFrom.w;
    float level = clamp(cell.y - 0.5, 0.0, shadeCells.y - 1.001);
    vec2 found = mix(slice(cell, floor(level)), slice(cell, floor(level) + 1.0), fract(level));
    // Beyond the known room there is no shade; fade out over its last cells.
    vec3 inside = min(cell, shadeCells.xyz - cell) / 3.0;
    return found * clamp(min(inside.x, min(inside.z, inside.y + 1.0)), 0.0, 1.0);
}

float sunlit(vec3 p, vec3 n, float towards)
{
    vec3 c = (sunView * vec4(p + n * 0.025 * (1.5 - towards), 1.0)).xyz * 0.5 + 0.5;
    vec2 rimDistance = 0.5 - abs(c.xy - 0.5);
    if (min(rimDistance.x, rimDistance.y) < 0.002 || c.z > 1.0)
        return 1.0;
#ifdef FAST
    return texture(shadows, vec3(c.xy, c.z - 0.0005));
#else
    float sum = 0.0;
    for (int i = -1; i < 2; i++)
        for (int j = -1; j < 2; j++)
            sum += texture(shadows, vec3(c.xy + vec2(i, j) * eye.w * 1.35, c.z - 0.0005));
    return sum / 9.0;
#endif
}

void main()
{
    float night = sunFrom.w;
    vec4 texel = sheet(vec3(at.xy, sheets.x));
#ifdef LAMPS
    if (night > 0.0 && any(notEqual(at.xy, at.zw)))
        texel = mix(texel, sheet(vec3(at.zw, sheets.y)), night);
#endif
    vec3 albedo = inLight(paint * tint.rgb * (1.0 - texel.a) + texel.rgb);
    vec3 n = normalize(facing), v = normalize(eye.xyz - spot);
    // What glows more by night is a lamp.
    float glow = mix(finish.x, finish.z * (finish.z > finish.x ? cloudLight.w : 1.0), night), gloss = finish.y;
    float towards = dot(n, sunFrom.xyz), frontal = max(dot(n, v), 0.0);

    float ao = 1.0;
    if (shadeSheet.z > 0.0)
    {
#ifdef FAST
        vec2 around = occupied(spot + n * 0.3);
        float near = around.r + 0.06, wide = around.g - 0.03;
#else
        float near = occupied(spot + n * 0.16).r, wide = occupied(spot + n * 0.55).g;
#endif
        ao = exp(-(max(near - 0.30, 0.0) * 1.5 + max(wide - 0.22, 0.0) * 1.4) * ground.w);
    }
    if (n.y > 0.5)
        for (int i = 0; i < int(picture.w); i++)
        {
            vec3 d = spot - blobs[i].xyz;
            ao *= 1.0 - 0.55 * exp(-dot(d.xz, d.xz) / (blobs[i].w * blobs[i].w)) * (1.0 - smoothstep(0.0, 0.25, abs(d.y)));
        }

    float shadow = sunlit(spot, n, max(towards, 0.0));
    float wrapped = clamp((towards + 0.3) / 1.3, 0.0, 1.0);
    float lit = mix(wrapped * wrapped, smoothstep(0.02, 0.42, towards), 0.5) * mix(1.0, shadow, smoothstep(-0.15, 0.1, towards));
    vec3 shadeTint = mix(vec3(0.42, 0.25, 0.40), vec3(1.0), ao) * mix(ao, 1.0, 0.35);
    vec3 light = mix(ground.rgb, sky.rgb, n.y * 0.5 + 0.5) * shadeTint + sun.rgb * lit * mix(1.0, ao, 0.3);
    // The edge between light and shade turns coral.
    light += sun.rgb * vec3(1.0, 0.32, 0.22) * 0.4 * lit * (1.0 - lit);
    light += nature.x * horizon.w * vec3(1.0, 0.90, 0.82) * (0.45 + 0.55 * frontal) * mix(ao, 1.0, 0.5);

    float power = mix(12.0, 90.0, gloss);
    vec3 shine = sun.rgb * pow(max(dot(n, normalize(sunFrom.xyz + v)), 0.0), power) * shadow * step(0.0, towards);
#ifdef LAMPS
    for (int i = 0; i < int(picture.z); i++)
    {
        vec3 d = lamps[i].xyz - spot;
        float q = dot(d, d) / (lamps[i].w * lamps[i].w);
        if (q < 1.0)
        {
            float reach = (1.0 - q) * (1.0 - q) / (1.0 + 6.0 * q);
            vec3 l = normalize(d);
            light += lampLight[i].rgb * clamp((dot(n, l) + 0.35) / 1.35, 0.0, 1.0) * reach * mix(ao, 1.0, 0.4);
#ifndef FAST
            shine += lampLight[i].rgb * pow(max(dot(n, normalize(l + v)), 0.0), power) * reach;
#endif
        }
    }
#endif

    float edge = (1.0 - frontal) * (1.0 - frontal);
    edge *= edge;
    vec3 c = albedo * light;
    c += rim.rgb * edge * ao * (0.35 + 0.65 * max(n.y + 0.3, 0.0)) * mix(0.25, 1.0, lit + 0.2) * (0.3 + albedo);
#ifdef WET
    if (sky.w > 0.0 && n.y > 0.9 && gloss > 0.25)
    {
        // Wet stones show each lamp as an upright streak.
        vec3 r = reflect(-v, normalize(n + vec3(0.0, 1.5, 0.0)));
        float flatLength = max(length(r.xz), 0.02);
        vec3 mirrored = vec3(0.0);
        for (int i = 0; i < int(picture.z); i++)
        {
            vec3 d = lamps[i].xyz - spot;
            float along = dot(d.xz, r.xz) / flatLength;
            float across = abs(d.x * r.z - d.z * r.x) / flatLength;
            float above = d.y - r.y / flatLength * along;
            float width = 0.16 + 0.05 * max(along, 0.0);
            mirrored += lampLight[i].rgb * step(0.0, along) * exp(-across * across / (width * width) - above * above * 0.55 - along * 0.07);
        }
        c += mirrored * sky.w * gloss * (0.22 + edge * 1.6) * ao;
    }
#endif
    c += shine * gloss * 0.55 * ao + gloss * edge * sky.rgb * 0.7 * ao;
    c = mix(c, albedo * glow * 2.2, min(glow, 1.0) * 0.85);

    float haze = 1.0 - exp(-max(length(spot - eye.xyz) - fog.w, 0.0) * rim.w);
    haze *= mix(1.0, exp(-max(spot.y, 0.0) * 0.02), 0.6);
    c = mix(c, mix(fog.rgb, sunGlow.rgb, pow(max(dot(-v, sunFrom.xyz), 0.0), 6.0) * 0.7), haze);

    c = tone(c, gl_FragCoord.xy);
    float luma = dot(c, vec3(0.3, 0.6, 0.1));
    c = mix(vec3(luma), c, 1.14);
    c = mix(c, c * c * (3.0 - 2.0 * c), 0.22);
    result = vec4(c + (1.0 - luma) * (1.0 - luma) * vec3(0.022, 0.004, 0.034), 1.0);
}
