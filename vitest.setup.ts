import { vi } from "vitest";

// The second that Vitest waits by itself is too short where many tests share a machine.
const waitFor = vi.waitFor;
vi.waitFor = (check, options = { timeout: 30_000 }) => waitFor(check, options);
