// The console's area "Genres and Moods": what beats can be tagged with.
export { GenresMoodsEditor } from './GenresMoodsEditor'
