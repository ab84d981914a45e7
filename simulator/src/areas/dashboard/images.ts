/*
 * Draws a few pictures as SVG text when the module loads and serves them by owner and name.
 * Records refer to them through imageLink, whose path matches the route below.
 */
import { badRequest, notFound, type Simulator } from "../../area";

/**
 * One hue gives the pale background, the fill and the dark outline, so a picture needs only its
 * shapes. A shape may override the fill, as the floor plan's walls do.
 */
const drawing = (hue: number, shapes: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 200" role="img">` +
  `<rect width="320" height="200" fill="hsl(${hue} 45% 92%)"/>` +
  `<g fill="hsl(${hue} 45% 78%)" stroke="hsl(${hue} 40% 35%)" stroke-width="3" stroke-linejoin="round">${shapes}</g></svg>`;

/**
 * The keys are owner/name, exactly as the route joins its two parameters after decoding, so
 * "harbour plant.svg" keeps its space here.
 */
const IMAGES: Record<string, string> = {
  "system/device.svg": drawing(220, `<rect x="110" y="50" width="100" height="100" rx="14"/>`),
  "tenant/harbour plant.svg": drawing(
    200,
    `<path d="M40 160V90l60-30v30l60-30v30l60-30v100z"/><path d="M235 160V40h30v120z"/>`,
  ),
  "tenant/floor plan.svg": drawing(
    35,
    `<path d="M30 30h260v140H30z"/><path fill="none" d="M130 30v60M130 120v50M130 90H30M210 30v140"/>`,
  ),
};

/** The reference in a record to a picture that the platform stores. */
export const imageLink = (name: keyof typeof IMAGES) => `ov-image;/api/images/${name}`;

/** Pictures of dashboards and profiles, for signed-in users. */
export function imageRoutes({ http, caller }: Simulator) {
  http.get("/api/images/:owner/:name", (request) => {
    caller(request);
    const { owner, name } = request.req.param();
    // An unknown owner is a bad request, whereas an unknown name under a valid owner is not found.
    if (owner !== "tenant" && owner !== "system") throw badRequest(`Incorrect image owner '${owner}'`);
    const image = Object.hasOwn(IMAGES, `${owner}/${name}`) && IMAGES[`${owner}/${name}`];
    if (!image) throw notFound();
    return request.body(image, 200, { "content-type": "image/svg+xml" });
  });
}
