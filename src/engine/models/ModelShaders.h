/*
 * Draws a furred body with GLSL texts that are joined before they are compiled. FurVertex and
 * FurFragment make one layer of hair at a given `height`; CoatVertex and CoatFragment lay a
 * finished picture of such layers on the body after it has moved; bare skin, eyes and patches take
 * what FaceVertex hands on. Light has the only `#version` line, so it must stand first in a
 * shader, and both fur vertex shaders need FurShape behind it for `position`, `coat`, `rest` and
 * `view`. Attribute locations 0 to 7 mean the same wherever they appear, so one layout of the
 * vertices can serve them all.
 */
#pragma once

namespace Morvane::Engine::ModelShaders {

/// Light that fur and face share. Colours are squared on the way in and rooted on the way out. What is drawn is
/// premultiplied, like all pictures.
inline constexpr const char* Light = R"(#version 330 core
uniform float opacity; // of the whole body
const vec3 toKey = normalize(vec3(-0.55, 0.75, 0.75));
const vec3 keyColor = vec3(1.30, 1.16, 0.98);
const vec3 skyColor = vec3(0.60, 0.66, 0.80);
const vec3 floorColor = vec3(0.62, 0.44, 0.32);
vec3 Light(vec3 normal, float open)
{
    float wrap = clamp((dot(normal, toKey) + 0.5) / 1.5, 0.0, 1.0);
    vec3 around = mix(floorColor, skyColor, normal.y * 0.5 + 0.5) * (0.25 + 0.75 * open);
    vec3 warm = mix(vec3(1.0, 0.70, 0.56), vec3(1.0), smoothstep(0.0, 0.75, wrap * (0.3 + 0.7 * open)));
    return warm * (keyColor * wrap * wrap * (0.35 + 0.65 * open) + around * 0.62);
}
vec3 Rim(vec3 normal, vec3 toEye, float open)
{
    float edge = pow(1.0 - clamp(dot(normal, toEye), 0.0, 1.0), 3.0);
    return edge * open * (vec3(1.0, 0.80, 0.52) * smoothstep(-0.1, 0.8, normal.x * 0.8 + normal.y * 0.5) * 0.55
        + vec3(0.60, 0.78, 1.0) * smoothstep(0.2, 0.9, -normal.x) * 0.25);
}
vec3 Shown(vec3 color) { return sqrt(color / (1.0 + max(color - 0.75, 0.0) * 0.6)); }
)";

/// Where a hair that grows on the skin ends, or any part of it.
inline constexpr const char* FurShape = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 coat;
layout(location = 5) in vec3 rest;
uniform sampler2D strands;
uniform mat4 view;
uniform vec4 furColor; // the last part: how unkempt
uniform float tousled; // tufts that stick out every way
uniform float wet;
vec2 GetStrand() { return rest.xy * 2.2 + rest.z * vec2(0.35, 0.2); }
vec2 GetTuft()
{
    vec2 strand = GetStrand();
    return vec2(textureLod(strands, strand * 0.13, 0.0).g, textureLod(strands, strand * 0.11 + 0.4, 0.0).g);
}
vec3 Grow(vec3 position, vec3 normal, vec2 tuft, float height)
{
    vec3 down = vec3(0.0, -1.0, 0.0);
    vec3 comb = down - normal * dot(down, normal);
    vec3 aside = cross(normal, vec3(0.0, 1.0, 0.0));
    comb = mix(comb, (aside * (tuft.x - 0.5) - comb * (tuft.y - 0.65)) * 4.5, tousled);
    float reach = mix(0.045, 0.075, furColor.a) * coat.w * (1.0 - 0.55 * wet) * (1.0 + tousled * (tuft.y * 1.8 - 0.5));
    return position + normal * reach * height + comb * reach * height * height * (0.60 + wet * 0.5);
}
)";

/// One layer of the fur. Light and colour are counted at the corners; a pixel only asks the picture of the strands,
/// which lies on the body as seen from the front.
inline constexpr const char* FurVertex = R"(
layout(location = 3) in float open;
uniform vec3 eye;
uniform float height;
uniform vec4 lightColor;
uniform vec4 darkColor;
uniform float dirt;
uniform float injured;
noperspective out vec2 vStrand;
noperspective out vec3 vClean;
noperspective out vec3 vMud;
noperspective out vec3 vClumpDirtEdge;
void main()
{
    vStrand = GetStrand();
    vec2 tuft = GetTuft();
    vec3 at = Grow(position, normal, tuft, height);
    gl_Position = view * vec4(at, 1.0);

    vec3 albedo = mix(furColor.rgb, darkColor.rgb, coat.g);
    albedo = mix(albedo, lightColor.rgb, coat.r);
    albedo = mix(albedo, vec3(1.0, 0.64, 0.62), coat.b);
    albedo = mix(albedo, vec3(0.93, 0.36, 0.33), injured * smoothstep(0.60, 0.85, tuft.x)); // sore places
    albedo *= albedo * (1.0 - 0.45 * wet);
    vec3 toEye = normalize(eye - at);
    float clump = textureLod(strands, vStrand * 0.22, 0.0).g;
    vec3 light = Light(normal, open) * mix(1.0, mix(0.70, 1.12, height), min(coat.w * 1.5, 1.0));
    vec3 rim = Rim(normal, toEye, open) * min(coat.w, 1.0);
    float shine = pow(max(dot(normal, normalize(toKey + toEye)), 0.0), 24.0) * wet * 0.5;
    light *= mix(1.0, 0.45 + 0.95 * tuft.x, tousled);
    vClean = Shown(albedo * light + rim * (0.35 + albedo) + shine);
    vMud = Shown(vec3(0.23, 0.100, 0.036) * light + rim * 0.2);
    float low = (0.9 - rest.y) * 0.18;
    vClumpDirtEdge = vec3(mix(1.0, 0.55 + 0.9 * clump, 0.35 + 0.5 * wet), (clump * 0.8 + low - 1.20 + dirt * 1.1) * 5.0,
        dot(normal, toEye) * 3.5);
}
)";

// At height 0 the skin is drawn solid; above it a hair covers a pixel only as far as its strand is
// long enough. With a strand of 0.8 and a clump factor of 1, height 0.5 gives (0.92 - 0.5) * 4 +
// 0.6, clamped to 1, while height 1 gives 0.28: the hair thins out towards its tip. The second
// factor fades hairs at the outline and drops those on skin turned away from the eye. Mud ends at
// 0.92, so some clean colour is left. The colour is multiplied by `cover` because the result is
// premultiplied. The inputs must keep the names that FurVertex gives them.
inline constexpr const char* FurFragment = R"(
noperspective in vec2 vStrand;
noperspective in vec3 vClean;
noperspective in vec3 vMud;
noperspective in vec3 vClumpDirtEdge;
uniform sampler2D strands;
uniform float height;
out vec4 result;
void main()
{
    vec2 strand = texture(strands, vStrand).rg;
    float cover = 1.0;
    if (height > 0.0) {
        cover = clamp((strand.r * vClumpDirtEdge.x * 1.15 - height) * 4.0 + 0.6, 0.0, 1.0)
            * clamp(vClumpDirtEdge.z, 0.0, 1.0);
        if (cover < 0.05)
            discard;
    }
    float mud = clamp(vClumpDirtEdge.y + strand.g, 0.0, 0.92);
    result = vec4(mix(vClean, vMud, mud) * (0.93 + 0.12 * strand.r) * cover, cover);
}
)";

/// A picture of finished fur, laid on the body as that stood when it was drawn. It is laid beyond the hairs' ends, so
/// that none is cut off.
inline constexpr const char* CoatVertex = R"(
layout(location = 6) in vec3 drawnPosition;
layout(location = 7) in vec3 drawnNormal;
uniform vec4 area; // of the picture in the window: left, top, width, height
uniform mat4 drawnView;
uniform float thickness;
uniform float ping; // how far a gleam has run over the body, from 0 to 1
out vec2 vPlace;
out float vGleam;
void main()
{
    float ahead = (rest.y + rest.x * 0.4 - mix(-0.9, 2.6, ping)) * 3.5;
    vGleam = exp(-ahead * ahead);
    float beyond = coat.w * thickness;
    gl_Position = view * vec4(position + normal * beyond, 1.0);
    vec4 skin = view * vec4(position, 1.0);
    gl_Position.z = skin.z / skin.w * gl_Position.w;
    vec4 drawn = drawnView * vec4(drawnPosition + drawnNormal * beyond, 1.0);
    vPlace = (drawn.xy / drawn.w * 0.5 + 0.5 - area.xy) / area.zw;
}
)";

// The margin that CoatVertex adds around the hairs is empty in the picture, and discarding it
// keeps it from hiding what lies behind, in depth too. The test comes before `opacity`, so a body
// that fades out keeps its outline. The gleam adds a share of the room left below `result.a`: at
// full cover 0.5 becomes 0.5 + 0.5 * 0.5 = 0.75, while 0 and 1 stay as they are, and no part
// outgrows its alpha. With `ping` at 0.5 the gleam is brightest where `rest.y + rest.x * 0.4` is
// 0.85, and fades on both sides.
inline constexpr const char* CoatFragment = R"(
uniform sampler2D picture;
uniform float thinnest; // of the fur that is drawn
in vec2 vPlace;
in float vGleam;
out vec4 result;
void main()
{
    result = texture(picture, vPlace);
    if (result.a < thinnest)
        discard;
    result.rgb += (result.a - result.rgb) * result.rgb * vGleam;
    result *= opacity;
}
)";

/// Noses and what lies on the skin: smooth and small, so light is counted at each pixel.
inline constexpr const char* FaceVertex = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 4) in vec2 picture;
uniform mat4 view;
uniform vec3 eye;
uniform float nearer; // as if it stood before the fur
out vec3 vNormal;
out vec3 vPosition;
out vec2 vPicture;
out float vFacing; // 0 where the outline is
void main()
{
    vec3 toEye = normalize(eye - position);
    gl_Position = view * vec4(position, 1.0);
    vec4 ahead = view * vec4(position + toEye * nearer, 1.0);
    gl_Position.z = ahead.z / ahead.w * gl_Position.w;
    vFacing = dot(normal, toEye);
    vNormal = normal;
    vPosition = position;
    vPicture = picture;
}
)";

// Both vectors are normalized again for each pixel, since blending between corners shortens a
// normal. Two highlights are added to the shared light: a small one that rises from nothing at a
// `glint` of 0.955 to 0.85 at 0.985, and a wide, faint one of 0.06 at most. At 0.97 the small one
// is halfway and adds 0.425. Their direction is fixed, so they stay in place when the eye moves,
// unlike the rim, which follows `toEye`. The colour is squared here because Shown takes the root
// at the end. Multiplying all four parts by `opacity` keeps the result premultiplied.
inline constexpr const char* BareFragment = R"(
in vec3 vNormal;
in vec3 vPosition;
uniform vec3 eye;
uniform vec4 color;
out vec4 result;
void main()
{
    vec3 normal = normalize(vNormal);
    vec3 toEye = normalize(eye - vPosition);
    vec3 lit = color.rgb * color.rgb * Light(normal, 1.0) + Rim(normal, toEye, 1.0) * 0.25;
    float glint = dot(normal, normalize(vec3(-0.20, 0.62, 0.75)));
    lit += smoothstep(0.955, 0.985, glint) * vec3(0.85) + smoothstep(0.6, 1.0, glint) * 0.06;
    result = vec4(Shown(lit), 1.0) * opacity;
}
)";

/// White, iris, pupil and lights of an eye. Where the lids cover it, the fur below shows.
inline constexpr const char* EyeFragment = R"(
in vec2 vPicture;
in float vFacing;
uniform vec4 irisColor;
uniform vec4 look;
uniform float closed;
uniform float happy;
uniform float sick;
uniform float slant;
uniform float pupil;
out vec4 result;
float Disc(vec2 point, vec2 at, float radius, float soft)
{
    return 1.0 - smoothstep(radius - soft, radius + soft, length(point - at));
}
void main()
{
    vec2 p = vPicture * 1.22;
    float r = length(p * vec2(1.0, 1.0 + 0.05 * p.y));
    float soft = fwidth(r) * 0.8 + 0.008;
    vec3 c = mix(vec3(0.78, 0.70, 0.70), vec3(1.0, 0.985, 0.96), smoothstep(0.6, -0.2, p.y));
    vec2 q = p - vec2(0.0, 0.01) - look.xy * 0.13;
    float d = length(q);
    vec3 iris = irisColor.rgb * mix(0.30, 1.15, smoothstep(0.35, -0.75, q.y));
    iris += (irisColor.rgb * 1.1 + 0.05) * Disc(q, vec2(0.0, -0.62), 0.30, 0.34);
    iris *= 1.0 - 0.7 * smoothstep(0.76, 0.92, d);
    c = mix(c, iris, 1.0 - smoothstep(0.92 - soft, 0.92 + soft * 2.0, d));
    c = mix(c, vec3(0.055, 0.026, 0.030), 1.0 - smoothstep(0.50, 0.62, d - 0.18 * pupil));
    c *= mix(1.0, 0.5, smoothstep(0.45, 0.95, p.y));
    c = mix(c, mix(vec3(0.92, 0.56, 0.52), vec3(0.80, 0.80, 0.62), smoothstep(0.9, 0.2, d)), sick * 0.55);
    vec2 glint = p - look.xy * 0.05;
    c = mix(c, vec3(1.0), Disc(glint * vec2(1.0, 0.90), vec2(-0.26, 0.34), 0.25, soft));
    c = mix(c, vec3(1.0), Disc(glint, vec2(0.30, -0.28), 0.115, soft) * 0.95);
    c = mix(c, vec3(1.0), Disc(glint, vec2(0.07, -0.44), 0.05, soft) * 0.8);

    float meet = mix(-0.42 + 0.40 * p.x * p.x, 0.30 - 0.95 * p.x * p.x, happy);
    float open = 0.92 - 0.28 * p.x * p.x + slant * p.x - 0.55 * abs(slant);
    float top = mix(open, meet, closed) - 3.4 * p.x * p.x * closed * (1.0 - closed);
    float low = mix(-1.35, meet, closed);
    float gap = smoothstep(-soft, soft, min(top - p.y, p.y - low));
    float lashWidth = mix(0.085, 0.135 * sqrt(max(0.0, 1.0 - p.x * p.x * 1.25)), closed);
    float lash = 1.0 - smoothstep(lashWidth - soft, lashWidth + soft * 1.5, abs(top - p.y));
    float rim = smoothstep(0.86, 0.95, r + 0.05 * p.y);
    c = mix(c, vec3(0.17, 0.085, 0.075), max(lash, rim * gap));
    float inside = 1.0 - smoothstep(1.0 - soft, 1.0 + soft, r);
    float alpha = inside * smoothstep(0.10, 0.20, vFacing) * max(gap, lash);
    result = vec4(c * alpha, alpha) * opacity;
}
)";

// `vPicture` runs from -1 to 1 across the patch and is mapped to the picture's own part of the
// texture, with y turned over: (-1, 1) reads the corner at `area.xy`, and (1, -1) the one at
// `area.xy + area.zw`. With an area of 0.25, 0.5, 0.25, 0.25 the middle of the patch reads (0.375,
// 0.625). Nothing clamps this, so a coordinate beyond that range reads what lies beside the
// picture. The light only scales the colour between 0.82 and 1.07, without the squaring and
// rooting of fur and nose, so that a picture keeps nearly its own colours.
inline constexpr const char* PatchFragment = R"(
in vec3 vNormal;
in vec2 vPicture;
uniform sampler2D picture;
uniform vec4 area; // of the picture on its texture: left, top, width, height
out vec4 result;
void main()
{
    vec4 color = texture(picture, area.xy + (vec2(vPicture.x, -vPicture.y) * 0.5 + 0.5) * area.zw);
    if (color.a < 0.02)
        discard; // what lies behind the empty parts is seen
    result = vec4(color.rgb * (0.82 + 0.25 * max(dot(normalize(vNormal), toKey), 0.0)), color.a) * opacity;
}
)";

}
