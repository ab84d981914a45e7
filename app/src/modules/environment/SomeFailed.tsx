import { S } from "@/generated/S";
import { LoadFailed } from "@/widgets/page/LoadFailed";

/** Figures that lack a sensor must not pass for the whole. */
export const SomeFailed = ({ failure, onRetry }: { failure: unknown; onRetry: () => unknown }) =>
  failure !== undefined && <LoadFailed small title={S.evSomeFailed} error={failure} onRetry={onRetry} />;
