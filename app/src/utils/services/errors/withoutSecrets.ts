/**
 * Takes out of an error's words what belongs to somebody: tokens, the addresses of servers and people, and what
 * links carry behind their path.
 */
export const withoutSecrets = (text: string): string =>
  text
    // First, while an address still looks like one: what follows "?" or "#" up to the line number of a stack.
    .replace(/(\b[a-z][\w+.-]*:\/\/[^\s?#"'<>)]*)[?#][^\s"'<>)]*?(?=(?::\d+){1,2}\b|[\s"'<>)]|$)/gi, "$1")
    .replace(/\b[a-z][\w+.-]*:\/\/[^\s/?#"'<>)]+/gi, "")
    .replace(/([?&][\w.-]+=)[^\s&"'<>)]+/g, "$1…")
    .replace(/\bbearer\s+\S+/gi, "Bearer …")
    .replace(/\b(password|passwd|secret|token|code|pin|key)\b(["']?\s*[:=]\s*["']?)[^\s"',}]+/gi, "$1$2…")
    .replace(/[\w.+-]+@[\w-]+\.[\w.-]+/g, "…")
    .replace(/\b\d{1,3}(?:\.\d{1,3}){3}\b/g, "…")
    .replace(/\beyJ[\w.-]+/g, "…")
    // Nothing that people write is that long without a break; ids with their dashes are.
    .replace(/[A-Za-z0-9+_]{32,}={0,2}/g, "…");
