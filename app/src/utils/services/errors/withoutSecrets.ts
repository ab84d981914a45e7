/**
 * Removes private data from an error's text: tokens, the addresses of servers and people, and everything after the path
 * of a link.
 */
export const withoutSecrets = (text: string): string =>
  text
    // First, while an address can still be recognised: removes what follows "?" or "#", up to the line number in a
    // stack trace.
    .replace(/(\b[a-z][\w+.-]*:\/\/[^\s?#"'<>)]*)[?#][^\s"'<>)]*?(?=(?::\d+){1,2}\b|[\s"'<>)]|$)/gi, "$1")
    .replace(/\b[a-z][\w+.-]*:\/\/[^\s/?#"'<>)]+/gi, "")
    .replace(/([?&][\w.-]+=)[^\s&"'<>)]+/g, "$1…")
    .replace(/\bbearer\s+\S+/gi, "Bearer …")
    .replace(/\b(password|passwd|secret|token|code|pin|key)\b(["']?\s*[:=]\s*["']?)[^\s"',}]+/gi, "$1$2…")
    .replace(/[\w.+-]+@[\w-]+\.[\w.-]+/g, "…")
    .replace(/\b\d{1,3}(?:\.\d{1,3}){3}\b/g, "…")
    .replace(/\beyJ[\w.-]+/g, "…")
    // No normal word is that long; ids have dashes in between.
    .replace(/[A-Za-z0-9+_]{32,}={0,2}/g, "…");
