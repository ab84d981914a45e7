import { readFileSync } from "node:fs";
import type { Simulator } from "../../area";

const page = readFileSync(new URL("page.html", import.meta.url), "utf8");
const island = page.replace(
  "</body>",
  `${readFileSync(new URL("island.html", import.meta.url), "utf8")}</body>`,
);

/**
 * The brand's web application, as far as the app embeds it: one page at every path that says where it is and
 * who is signed in. It takes a session from its own local storage ("kestrin_session") or from a message of
 * the app's page around it: `{type: "kestrin:session", token, theme, language}`, after it said
 * `{type: "kestrin:ready"}`. `{type: "kestrin:signOut"}` ends it. With `bare=1` it is one widget of a
 * dashboard alone: a model of the plant. Asked to edit a dashboard it begins a design: see `designer.ts`.
 */
export function webApplication({ http }: Pick<Simulator, "http">) {
  http.get("/web", (request) => request.html(page));
  http.get("/web/*", (request) => request.html(request.req.query("bare") === "1" ? island : page));
}
