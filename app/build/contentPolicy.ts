import { createHash } from "node:crypto";
import type { Plugin } from "vite";

const inlineScript = /<script(?![^>]*\ssrc=)[^>]*>([\s\S]*?)<\/script>/g;

const policyFor = (html: string) => {
  const known = Array.from(html.matchAll(inlineScript), ([, script = ""]) => {
    const hash = createHash("sha256").update(script).digest("base64");
    return `'sha256-${hash}'`;
  });
  return [
    "default-src 'self'",
    // The reader of QR codes is WebAssembly.
    `script-src 'self' 'wasm-unsafe-eval' ${known.join(" ")}`,
    "worker-src 'self' blob:",
    "style-src 'self' 'unsafe-inline'",
    // Pictures, cameras and pages come from servers that people choose, also in their own network.
    "img-src http: https: data: blob:",
    "media-src http: https: data: blob:",
    "frame-src http: https:",
    // Calls are forwarded; live values come straight from the platform server.
    "connect-src 'self' data: blob: ws: wss:",
    "object-src 'none'",
    "base-uri 'none'",
    "form-action 'self'",
  ].join("; ");
};

/** Only the app's own scripts run in its pages, whatever a server's texts or a link may smuggle in. */
export const contentPolicy = (): Plugin => ({
  name: "content-policy",
  transformIndexHtml: {
    order: "post",
    handler(html, { path }) {
      // Tests run in pages of their own, with scripts of their own.
      if (path !== "/index.html") return html;
      const policy = `<meta http-equiv="Content-Security-Policy" content="${policyFor(html)}" />`;
      return html.replace(/<meta charset[^>]*>/, (charset) => charset + policy);
    },
  },
});

const headers = { "content-security-policy": "frame-ancestors 'self'" };

/** Another page could lay its own buttons over the app's. Only a header can forbid that, no tag in the page. */
export const notFramed = (): Plugin => ({
  name: "not-framed",
  config: () => ({ server: { headers }, preview: { headers } }),
});
