import { createStore } from "zustand/vanilla";

/** Whether a platform request is running. */
export class LoadingService {
  readonly loading = createStore(() => false);

  set(loading: boolean) {
    this.loading.setState(loading, true);
  }
}
