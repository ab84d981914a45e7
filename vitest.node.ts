import { vi } from "vitest";

// Files share a process: each begins with modules of its own, and without what the one before has replaced.
vi.resetModules();
vi.useRealTimers();
vi.restoreAllMocks();
vi.unstubAllEnvs();
vi.unstubAllGlobals();
