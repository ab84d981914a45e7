import { useRef } from "react";
import CloseIcon from "~icons/material-symbols/close-rounded";
import SearchIcon from "~icons/material-symbols/search-rounded";
import { S } from "@/generated/S";
import { KsIconButton } from "../actions/KsIconButton";
import styles from "./KsSearchField.module.css";
import { useSearchText } from "./useSearchText";

interface Props {
  /** Called with the new text 150 ms after the last key, without the blank that keyboards put after a word. */
  onSearch: (text: string) => void;
  /** Reports each key at once: for a search that asks no server. */
  instant?: boolean;
  /** In place of the 150 ms, for a search that costs the server much. */
  pause?: number;
  clearLabel?: string;
  initial?: string;
  placeholder?: string;
  autoFocus?: boolean;
}

export function KsSearchField(props: Props) {
  const { onSearch, instant = false, initial, placeholder = S.search, autoFocus = false } = props;
  const [text, keep] = useSearchText((paused) => !instant && onSearch(paused.trim()), initial, props.pause);
  const setText = (typed: string) => {
    keep(typed);
    if (instant) onSearch(typed.trim());
  };
  const input = useRef<HTMLInputElement>(null);
  const clear = () => {
    setText("");
    input.current?.focus();
  };
  return (
    <search className={styles.search}>
      <SearchIcon className={styles.icon} />
      <input
        ref={input}
        type="search"
        enterKeyHint="search"
        autoComplete="off"
        aria-label={placeholder}
        placeholder={placeholder}
        // oxlint-disable-next-line jsx-a11y/no-autofocus
        autoFocus={autoFocus}
        data-autofocus={autoFocus ? "" : undefined}
        value={text}
        onChange={(event) => setText(event.target.value)}
        // Inside a form, the search key would send that.
        onKeyDown={(event) => event.key === "Enter" && event.currentTarget.form && event.preventDefault()}
      />
      {text && (
        <KsIconButton icon={CloseIcon} size={20} label={props.clearLabel ?? S.clear} onClick={clear} />
      )}
    </search>
  );
}
