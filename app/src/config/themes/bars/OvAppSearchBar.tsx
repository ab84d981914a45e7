import { useRef } from "react";
import CloseIcon from "~icons/material-symbols/close-rounded";
import { S } from "@/generated/S";
import { KsIconButton } from "../actions/KsIconButton";
import { useSearchText } from "../fields/useSearchText";
import { BackButton } from "./BackButton";
import styles from "./KsAppBar.module.css";
import { useBack } from "./useBack";

interface Props {
  /** Called with the new text 150 ms after the last key. */
  onSearch: (text: string) => void;
  /** The search text to restore when people return to the page. */
  initial?: string;
}

/** The bar of a list that is being searched. */
export function OvAppSearchBar({ onSearch, initial = "" }: Props) {
  const [text, setText] = useSearchText(onSearch, initial);
  const back = useBack();
  const input = useRef<HTMLInputElement>(null);
  const clear = () => {
    setText("");
    input.current?.focus();
  };
  return (
    <header className={styles.bar}>
      <search className={styles.toolbar}>
        {back && <BackButton onBack={back} />}
        <input
          ref={input}
          type="search"
          enterKeyHint="search"
          autoComplete="off"
          className={styles.search}
          aria-label={S.search}
          placeholder={S.search}
          // oxlint-disable-next-line jsx-a11y/no-autofocus
          autoFocus={!initial}
          value={text}
          onChange={(event) => setText(event.target.value)}
        />
        {text && <KsIconButton icon={CloseIcon} label={S.clear} onClick={clear} />}
      </search>
    </header>
  );
}
