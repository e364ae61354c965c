// The sea. uv2.x: height of the ground below.
#blend alpha
uniform vec3 uA; // = 0.0012 0.0303 0.0619
uniform vec3 uB; // = 0.0446 0.2674 0.2674

#vertex
in vec3 position;
in vec4 uv2;
uniform mat4 viewMatrix,projectionMatrix;
out vec3 vP;
out float vD;
void main() {
  vP = position;
  vD = uv2.x;
  gl_Position = projectionMatrix * viewMatrix * vec4(position, 1.);
}

#fragment
#include "haze"
#include "noise"
in vec3 vP;
in float vD;
out vec4 o;
float wv(vec2 p) { return fbm(vec3(p * vec2(.030, .062), 2.), 3) * 1.15 + fbm(vec3(p * vec2(.17, .30), 5.), 2) * .30; }
void main() {
  vec3 V = vP - uEye;
  float l = length(V);
  V /= l;
  float k = .72 / (1. + l * .0012);
  vec2 p = vP.xz;
  float e = .8 + l * .002;
  float a = wv(p);
  vec3 n = normalize(vec3((a - wv(p + vec2(e, 0.))) * k / e * 2.6, 1., (a - wv(p + vec2(0., e))) * k / e * 2.6));
  vec3 R = reflect(V, n);
  R.y = abs(R.y) + .01;
  R = normalize(R);
  float f = .03 + .97 * pow(1. - max(dot(-V, n), 0.), 5.);
  float dp = clamp(-vD / 16., 0., 1.);
  vec3 c = mix(uB, uA, sqrt(dp)) * (uSunCol * .16 + uTop * 1.2);
  c = mix(c, skyAt(R), clamp(f, 0., .92));
  c += uSunCol * pow(max(dot(R, uSun), 0.), 160.) * .8;
  float fo = smoothstep(-2.6, -.2, vD + (fbm(vec3(p * .09, 1.), 3) - .5) * 3.4);
  c = mix(c, vec3(.85, .80, .78) * (uSunCol * .24 + uTop * 1.3), fo * .85);
  o = vec4(tone(haze(c, vP)), clamp(.35 + dp * 1.6 + fo + f * .5, 0., 1.) * smoothstep(.6, -.2, vD));
}
