/** The names of the design tokens that begin so, in the order of the style sheet. */
export function rootTokens(prefix: string): string[] {
  const rules = [...document.styleSheets].flatMap((sheet) => [...sheet.cssRules]);
  const names = rules
    .filter((rule) => rule instanceof CSSStyleRule && rule.selectorText === ':root')
    .flatMap((rule) => [...(rule as CSSStyleRule).style])
    .filter((name) => name.startsWith(prefix));
  // The build puts the rules that the first screen needs into the page a second time.
  return [...new Set(names)];
}
