// The package has types only for its full build, of which the light one lacks subtitles, other languages and DRM.
declare module "hls.js/light" {
  export { default, LoadStats } from "hls.js";
}
