import { readFileSync } from "node:fs";
import type { Simulator } from "../../area";

const page = readFileSync(new URL("page.html", import.meta.url), "utf8");
const island = page.replace(
  "</body>",
  `${readFileSync(new URL("island.html", import.meta.url), "utf8")}</body>`,
);

/**
 * The part of the brand's web application that the app embeds: one page at every path, with its address and the
 * signed-in user. It takes a session from its own local storage ("kestrin_session") or from a message of the app's page
 * around it: `{type: "kestrin:session", token, theme, language}`, after it has sent `{type: "kestrin:ready"}`. `{type:
 * "kestrin:signOut"}` ends it. With `bare=1` it is only a widget of a dashboard: a model of the plant. At the address
 * for editing a dashboard it creates a design: see `designer.ts`.
 */
export function webApplication({ http }: Pick<Simulator, "http">) {
  http.get("/web", (request) => request.html(page));
  http.get("/web/*", (request) => request.html(request.req.query("bare") === "1" ? island : page));
}
