// Lists that set-up makes: this stands in for them until it has run.
declare module '*.json'
